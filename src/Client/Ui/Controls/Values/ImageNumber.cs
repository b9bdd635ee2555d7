namespace Vorn.Tiel.UI.Control;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>A number of up to three digits, each a picture.</summary>
[JoinsParts("row")]
public sealed class ImageNumber : Component
{
    private const string Digits = "UI_Push_Num";

    /// <summary>None before it wakes, and it may be filled while it is still switched off.</summary>
    [Inject]
    private readonly ISpriteAssetContainer? spriteAssetContainer;

    /// <summary>Hundreds, tens and units.</summary>
    [Part]
    private readonly Image[] images = [];

    private int number;

    public void SetNumber(int n)
    {
        number = Math.Clamp(n, 0, 999);
        ReadOnlySpan<int> digits = [number / 100, number / 10 % 10, number % 10];
        for (var i = 0; i < images.Length && i < digits.Length; i++)
            Show(images[i], digits[i], number).FireAndForget();
    }

    private async Task Show(Image image, int digit, int of)
    {
        if (spriteAssetContainer is null)
            return;

        var sprite = await spriteAssetContainer.GetSprite($"{Digits}_{digit:D2}", true);
        if (image.IsAlive() && number == of)
            image.Sprite = sprite;
    }
}
