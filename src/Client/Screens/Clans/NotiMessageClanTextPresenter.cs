namespace Vorn.Tiel.UI;

using R3;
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
        Write(titleText, title);
        Write(textText, text);
        closeButton
            ?.OnClick.Subscribe(this, static (_, toast) => toast.Object.GetComponent<NotiMessageController>()?.Hide())
            .DisposeOnHide(this);
    }

    private static void Write(TextSetter? target, TextSetter.Setter? text)
    {
        target.SetActiveIfNotNull(text is not null);
        target?.Set(text);
    }
}
