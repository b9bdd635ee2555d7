namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A clan has decided something about the player.</summary>
[ResourceKey("Noti_Message_Clan_Text")]
public sealed class NotiMessageClanTextPresenter : Presenter<int, TextSetter.Setter?, TextSetter.Setter?>
{
    [Part]
    private readonly ClanImageSetter? clanImageSetter;

    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly TextSetter? textText;

    [Part]
    private readonly Button? closeButton;

    protected override void OnSetup(int clanMark, TextSetter.Setter? title, TextSetter.Setter? text)
    {
        clanImageSetter?.SetClanMark(clanMark);
        titleText.SetOrHide(title);
        textText.SetOrHide(text);
        this.HideBy(closeButton);
    }
}
