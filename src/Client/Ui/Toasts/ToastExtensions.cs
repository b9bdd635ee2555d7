namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>What toasts have in common.</summary>
public static class ToastExtensions
{
    /// <summary>Lets a button, if there is one, end the display at once.</summary>
    public static void HideBy(this PresenterBase toast, Button? closeButton) =>
        closeButton?.OnClick.Subscribe(toast, static (_, t) => t.Object.GetComponent<NotiMessageController>()?.Hide()).DisposeOnHide(toast);

    /// <summary>A line without a text takes no place.</summary>
    public static void SetOrHide(this TextSetter? line, TextSetter.Setter? text)
    {
        line.SetActiveIfNotNull(text is not null);
        line?.Set(text);
    }
}
