namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Who played a battle, as they were then, and the id of the battle. A tap on the name tells more.</summary>
public sealed class SlotBattleLogPlayerPresenter : Presenter<IProfilePresenterModel, int>
{
    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Button playerInfoButton = null!;

    [Part]
    private readonly ClanImageSetter clanImageSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly TextSetter clanNameText = null!;

    [Part]
    private readonly CrownIconSetter crownIconSetter = null!;

    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly Label levelText = null!;

    [Part]
    private readonly SlotProfilePresetPresenter presetPresenter = null!;

    protected override void OnSetup(IProfilePresenterModel player, int battleId)
    {
        var user = player.UserInfo;
        clanImageSetter.SetClanMark(user.ClanMark);
        nickNameSetter.Set(user.Nick, player.Season.Pass);
        if (user.ClanId > 0)
            clanNameText.SetRawText(user.ClanName);
        else
            clanNameText.SetText("clan_not_joined");
        crownIconSetter.SetCrownIcon(user.UserId, battleId);
        crownText.SetCount(player.Season.Crown, EIntToStringFormat.Number);
        levelText.SetCount(user.Level, EIntToStringFormat.Number);
        presetPresenter.HideOnHide(this).Show(player);
        playerInfoButton.BindToOnClick(() => OnClickPlayerInfo(user.UserId)).DisposeOnHide(this);
    }

    private Task OnClickPlayerInfo(int userId) => rootCanvasPresenterFactory.Open<WindowProfilePresenter>(window => window.Show(userId));
}
