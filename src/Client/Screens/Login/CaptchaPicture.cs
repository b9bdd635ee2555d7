namespace Vorn.Tiel.UI;

using System;
using System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Platform.Text;

/// <summary>Letters as lighter copies of a cloudy ground: bent, shifted, and with gaps of chance between them.</summary>
internal static class CaptchaPicture
{
    public const int Width = 300;
    public const int Height = 72;

    private const int LetterWidth = 44;

    /// <summary>How much of its width a letter fills, so that a shift doesn't cut it off.</summary>
    private const float LetterPart = 0.75f;

    private const float GroundScale = 55;
    private const float BendScale = 60;
    private const int GreyLevels = 5;
    private const float LargestBend = 4;
    private const float LargestShift = 8;

    public static SKImage Paint(string key)
    {
        using var picture = new SKBitmap(Width, Height);
        var seed = Random.Shared.NextSingle() * 1000;
        for (var x = 0; x < Width; x++)
        for (var y = 0; y < Height; y++)
            picture.SetPixel(x, y, Grey(GroundAt(x, y, seed)));

        var left = 0;
        var free = Width - key.Length * LetterWidth;
        foreach (var letter in key)
        {
            var gap = Random.Shared.Next(Math.Max(1, free));
            Paint(letter, picture, left + gap, seed);
            left += gap + LetterWidth;
            free -= gap;
        }

        return SKImage.FromBitmap(picture);
    }

    private static void Paint(char letter, SKBitmap picture, int left, float groundSeed)
    {
        using var shape = Draw(letter);
        var seed = Random.Shared.NextSingle() * 1000;
        var angle = Random.Shared.NextSingle() * MathF.Tau;
        var bend = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * LargestBend;
        var shift = (Random.Shared.NextSingle() * 2 - 1) * LargestShift;
        var light = Random.Shared.Next(1, 3) / (float)GreyLevels;
        for (var x = 0; x < LetterWidth; x++)
        for (var y = 0; y < Height; y++)
        {
            var from = new Vector2(x + shift, y) + bend * Noise.At(seed + (left + x) / BendScale, seed + y / BendScale);
            var isInside = from.X >= 0 && from.Y >= 0 && from.X < LetterWidth && from.Y < Height;
            if (isInside && shape.GetPixel((int)from.X, (int)from.Y).Red > 127)
                picture.SetPixel(left + x, y, Grey(GroundAt(left + x, y, groundSeed) + light));
        }
    }

    private static SKBitmap Draw(char letter)
    {
        var shape = new SKBitmap(LetterWidth, Height);
        using var canvas = new SKCanvas(shape);
        canvas.Clear(SKColors.Black);
        canvas.Scale(LetterPart, 1, LetterWidth / 2f, 0);
        var face = Random.Shared.Next(2) == 0 ? Face.Loud : Face.Text;
        new Pen(canvas).Text(
            $"{letter}",
            LetterWidth / 2f,
            Height / 2f,
            new TextStyle(52, SKColors.White, face),
            HorizontalAlign.Centre,
            LetterWidth
        );
        return shape;
    }

    private static float GroundAt(int x, int y, float seed) =>
        MathF.Floor(Noise.At(x / GroundScale + seed, y / GroundScale + seed) * GreyLevels) / GreyLevels;

    private static SKColor Grey(float level)
    {
        var grey = (byte)(255 * Math.Clamp(level, 0, 1));
        return new SKColor(grey, grey, grey);
    }

    /// <summary>Smooth chance in two dimensions, from 0 to 1: between the corners of a grid, each of which leans another way.</summary>
    private static class Noise
    {
        public static float At(float x, float y)
        {
            var left = (int)MathF.Floor(x);
            var top = (int)MathF.Floor(y);
            var across = x - left;
            var down = y - top;
            var upper = float.Lerp(Lean(left, top, across, down), Lean(left + 1, top, across - 1, down), Smooth(across));
            var lower = float.Lerp(Lean(left, top + 1, across, down - 1), Lean(left + 1, top + 1, across - 1, down - 1), Smooth(across));
            return Math.Clamp(0.5f + float.Lerp(upper, lower, Smooth(down)) * 0.7f, 0, 0.999f);
        }

        private static float Smooth(float t) => t * t * t * (t * (t * 6 - 15) + 10);

        private static float Lean(int cornerX, int cornerY, float x, float y)
        {
            var mixed = (uint)cornerX * 0x9E3779B1u ^ (uint)cornerY * 0x85EBCA77u;
            mixed = (mixed ^ mixed >> 15) * 0xC2B2AE3Du;
            var angle = (mixed >> 8) / (float)(1 << 24) * MathF.Tau;
            return MathF.Cos(angle) * x + MathF.Sin(angle) * y;
        }
    }
}
