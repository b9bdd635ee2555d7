namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Who the player is: name, clan and crowns. Crowns won in a battle land here; a tap tells more.</summary>
public sealed class ButtonUserInfoPresenter : Presenter, IObtainer
{
    private const float LongestLock = 10;
    private const float SecondsToCount = 0.5f;

    [Inject]
    private readonly IUserClanModel userClanModel = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    /// <summary>None unless a battle led here.</summary>
    [Inject]
    private readonly OutGameSceneParameter.LastBattleResultInfo? battleResult;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly NickNameSetter? nickNameSetter;

    [Part]
    private readonly ClanImageSetter? clanImageSetter;

    [Part]
    private readonly TextSetter? clanNameText;

    [Part]
    private readonly CrownIconSetter? crownIconSetter;

    [Part]
    private readonly Label? crownText;

    [Part]
    private readonly Area? obtainTransform;

    public EObtainerType ObtainerType => EObtainerType.ButtonUserInfo;

    public Transform GetTargetTransform() => obtainTransform ?? Transform;

    public void ObtainFeedback() => ((Area)GetTargetTransform()).Play(Movement.Jump);

    protected override void OnSetup()
    {
        this.BindToOnClick(OnClick).DisposeOnHide(this);
        nickNameSetter?.Set(userInfo.Nick, seasonModel.Pass, this);
        userClanModel.ClanMark.Subscribe(mark => clanImageSetter?.SetClanMark(spriteAssetContainer, mark)).DisposeOnHide(this);
        userClanModel.ClanName.Subscribe(ShowClanName).DisposeOnHide(this);

        var handler = obtainResourceManager.CreateHandler(this).DisposeOnHide(this);
        handler.OnUpdate.Subscribe(this, static (_, button) => button.ObtainFeedback()).DisposeOnHide(this);
        crownIconSetter?.SetCrownIcon(userInfo.UserId);
        if (crownText is null)
            return;

        if (battleResult is { Crown: > 0, SeasonChanged: false })
        {
            handler.LockWhile(LongestLock).DisposeOnHide(this);
            crownText.SetCount(seasonModel.OldCrown, EIntToStringFormat.Number);
        }

        // Whoever comes back from a battle without crowns would take an earlier victory's for new ones.
        int? unchanged = battleResult is null or { Crown: 0, SeasonChanged: false } ? seasonModel.Crown.CurrentValue : null;
        if (unchanged is { } crowns)
            crownText.SetCount(crowns, EIntToStringFormat.Number);
        handler
            .Combine(seasonModel.Crown)
            .Where(static now => !now.IsLocked)
            .SkipWhile(now => now.Value == unchanged)
            .Subscribe(now => crownText.DOCount(seasonModel.OldCrown, now.Value, SecondsToCount, EIntToStringFormat.Number))
            .DisposeOnHide(this);
    }

    private Task OnClick() => rootCanvasPresenterFactory.Open<WindowProfilePresenter>(window => window.Show(userInfo.UserId));

    private void ShowClanName(string? name)
    {
        if (string.IsNullOrEmpty(name))
            clanNameText.SetTextIfNotNull("clan_not_joined");
        else
            clanNameText.SetRawTextIfNotNull(name);
    }
}
