namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The clan of a player, to be tapped for more.</summary>
public sealed class ButtonProfileClanPresenter : Presenter<IProfilePresenterModel>
{
    [Part]
    private readonly ClanImageSetter clanImageSetter = null!;

    [Part]
    private readonly Label clanNameText = null!;

    [Part]
    private readonly Label crownText = null!;

    protected override void OnSetup(IProfilePresenterModel profile)
    {
        clanImageSetter.SetClanMark(profile.UserInfo.ClanMark);
        clanNameText.Text = profile.UserInfo.ClanName;
        crownText.SetCount(profile.Clan.Crown, EIntToStringFormat.Number);
    }
}
