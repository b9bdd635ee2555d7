namespace Vorn.Tiel.UI;

using System;
using System.Globalization;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Tokens that a unit gets from a merge beside it.</summary>
[ResourceKey("Floating_Unit_Token_Combine")]
public sealed class FloatingUnitTokenCombine : Presenter<int, IObserver<Unit>>
{
    [Part]
    private Label token = null!;

    public float Duration { get; set; } = 0.8f;

    protected override void OnSetup(int generatedToken, IObserver<Unit> onEnd)
    {
        token.Text = string.Create(CultureInfo.InvariantCulture, $"+{generatedToken}");
        this.EndAfter(Duration, onEnd);
    }
}
