namespace Vorn.Tiel.UI.Control;

using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>A switch that tells only what the player does with it.</summary>
[JoinsParts("switch")]
public sealed class ToggleOnOrOff : Component
{
    public bool IsOn => Toggle.IsOn;

    private Toggle Toggle => field ??= Object.GetComponent<Toggle>() ?? Object.AddComponent(new Toggle());

    /// <summary>Each state that the player chooses.</summary>
    public Observable<bool> OnValueChangedAsObservable() => Toggle.OnChange;

    public void SetValueWithoutEvent(bool on) => Toggle.SetWithoutNotice(on);
}
