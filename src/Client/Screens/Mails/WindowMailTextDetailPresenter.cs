#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Mail_Text_Detail")]
public sealed class WindowMailTextDetailPresenter : WindowPresenter<TextSetter.Setter, TextSetter.Setter, TextSetter.Setter>
{
    [Part]
    private readonly TextSetter? senderNameText;

    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly TextSetter? contentText;

    protected override void OnSetup(TextSetter.Setter setter, TextSetter.Setter setter2, TextSetter.Setter setter3) =>
        throw new NotImplementedException();
}
