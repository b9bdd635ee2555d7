namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>A letter to be read in full: who wrote it, its title, and all of its text.</summary>
[ResourceKey("Window_Mail_Text_Detail")]
public sealed class WindowMailTextDetailPresenter : WindowPresenter<TextSetter.Setter, TextSetter.Setter, TextSetter.Setter>
{
    [Part]
    private readonly TextSetter senderNameText = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextSetter contentText = null!;

    protected override void OnSetup(TextSetter.Setter sender, TextSetter.Setter title, TextSetter.Setter text)
    {
        sender(senderNameText);
        title(titleText);
        text(contentText);
    }
}
