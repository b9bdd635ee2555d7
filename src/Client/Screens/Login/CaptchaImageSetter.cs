namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Shows letters that people can read and programs can't, at least not easily.</summary>
[JoinsParts("picture")]
public sealed class CaptchaImageSetter : Component
{
    public const int KeyLength = 5;

    /// <summary>Without those that look like others.</summary>
    private const string Alphabet = "ACDEFGHJKLMNPQRTUVWXY34679";

    private SKImage? shown;

    private Image Image => field ??= Object.GetComponent<Image>() ?? Object.AddComponent(new Image());

    /// <summary>What the picture shows; empty before the first.</summary>
    public string Key { get; private set; } = "";

    /// <summary>Draws a new puzzle.</summary>
    public KeyInfo Generate()
    {
        Key = new string(Random.Shared.GetItems<char>(Alphabet, KeyLength));
        var picture = CaptchaPicture.Paint(Key);
        Image.Sprite = new PixelSprite(picture);
        shown?.Dispose();
        shown = picture;
        return new KeyInfo(Key, [.. Alphabet.Except(Key)]);
    }

    protected override void OnDestroy() => shown?.Dispose();

    /// <param name="Key">What the picture says.</param>
    /// <param name="Candidates">Letters that it doesn't have.</param>
    public sealed record KeyInfo(string Key, IReadOnlyList<char> Candidates);
}
