namespace Vorn.Tiel.UI.Control;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[JoinsParts("amount")]
public sealed class CountSetter : Component
{
    /// <summary>Shows a count in plain digits.</summary>
    public void SetCount(int count) =>
        (Object.GetComponent<Label>() ?? Object.GetComponentInChildren<Label>(true)).SetTextIfNotNull(Numerals.Write(count));
}
