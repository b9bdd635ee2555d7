namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>Over each unit of a card that was just powered up.</summary>
[ResourceKey("Power_Up")]
public sealed class PowerUpPresenter : Presenter<int, IObserver<Unit>>
{
    [Part]
    private Image powerUpImage = null!;

    public float Duration { get; set; } = 0.8f;

    protected override void OnSetup(int power, IObserver<Unit> onEndAnimation)
    {
        var icon = Icons.Find(SpriteNameUtility.GetCardPowerUpSpriteName(power, false));
        powerUpImage.Enabled = icon != null;
        if (icon != null)
            powerUpImage.Sprite = icon;
        this.EndAfter(Duration, onEndAnimation);
    }
}
