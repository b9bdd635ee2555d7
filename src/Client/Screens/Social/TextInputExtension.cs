namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;

public static class TextInputExtension
{
    /// <summary>Lets the player write at once, and Enter do what a tap on the button does.</summary>
    public static void AskFirst(this TextInput input, Button button, PresenterBase owner)
    {
        input.SubmitWith(button, owner);
        input.Focus();
    }

    /// <summary>Lets Enter do what a tap on the button does, also nothing while it can't be pressed.</summary>
    public static void SubmitWith(this TextInput input, Button button, PresenterBase owner) =>
        input.OnSubmit.Subscribe(button, static (_, b) => b.Click()).DisposeOnHide(owner);

    /// <summary>Lets a button empty the field. It is there as long as there is something to take away.</summary>
    public static void ClearWith(this TextInput input, Button button, PresenterBase owner)
    {
        input.OnChange.Prepend(input.Text).Subscribe(button, static (text, b) => b.SetActive(text.Length > 0)).DisposeOnHide(owner);
        button.OnClick.Subscribe(input, static (_, i) => i.Text = "").DisposeOnHide(owner);
    }
}
