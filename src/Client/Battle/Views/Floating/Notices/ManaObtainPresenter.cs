namespace Vorn.Tiel.UI;

using System;
using System.Globalization;
using R3;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Mana that something in the battle brings.</summary>
[ResourceKey("Mana_Txt")]
public sealed class ManaObtainPresenter : Presenter<int, SKColor, IObserver<Unit>>
{
    [Part]
    private Label manaText = null!;

    public float Duration { get; set; } = 0.8f;

    protected override void OnSetup(int mana, SKColor colour, IObserver<Unit> onEndAnimation)
    {
        manaText.Text = mana.ToString(CultureInfo.InvariantCulture);
        manaText.Ink = colour;
        this.EndAfter(Duration, onEndAnimation);
    }
}

/// <summary>Mana that a tower loses, with its sign.</summary>
[ResourceKey("Tower_Mana_Obtain")]
public sealed class TowerManaObtainPresenter : Presenter<int, IObserver<Unit>>
{
    [Part]
    private Label manaText = null!;

    public float Duration { get; set; } = 0.8f;

    protected override void OnSetup(int mana, IObserver<Unit> onEndAnimation)
    {
        manaText.Text = mana.ToString(CultureInfo.InvariantCulture);
        this.EndAfter(Duration, onEndAnimation);
    }
}
