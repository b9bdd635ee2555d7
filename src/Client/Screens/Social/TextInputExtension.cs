namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;

public static class TextInputExtension
{
    /// <summary>Lets a button empty the field. It is there as long as there is something to take away.</summary>
    public static void ClearWith(this TextInput input, Button button, PresenterBase owner)
    {
        input.OnChange.Prepend(input.Text).Subscribe(button, static (text, b) => b.SetActive(text.Length > 0)).DisposeOnHide(owner);
        button.OnClick.Subscribe(input, static (_, i) => i.Text = "").DisposeOnHide(owner);
    }
}
