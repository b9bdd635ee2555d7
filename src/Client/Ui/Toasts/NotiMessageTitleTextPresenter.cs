namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>A toast with a title and a text.</summary>
[ResourceKey("Noti_Message_Title_Text")]
public sealed class NotiMessageTitleTextPresenter : Presenter<TextSetter.Setter, TextSetter.Setter>
{
    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextSetter bodyText = null!;

    [Part]
    private readonly Button? closeButton;

    protected override void OnSetup(TextSetter.Setter first, TextSetter.Setter second)
    {
        titleText.Set(first);
        bodyText.Set(second);
        closeButton?.OnClick.Subscribe(this, static (_, toast) => toast.Hide()).DisposeOnHide(this);
    }
}
