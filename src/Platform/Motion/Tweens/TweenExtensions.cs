namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;
using SkiaSharp;

/// <summary>What can be changed over time on objects, areas and graphics. Each begins at the value it finds.</summary>
public static class TweenExtensions
{
    /// <summary>Moves an object to a place in the world or on the canvas.</summary>
    public static Tween MoveTo(this Transform target, Vector3 position, float seconds) =>
        Tween.Start(
            target,
            static t => new Vector4(((Transform)t).Position, 0),
            static (t, v) => ((Transform)t).Position = v.AsVector3(),
            new Vector4(position, 0),
            seconds
        );

    /// <summary>Moves an area to a distance from where the layout put it.</summary>
    public static Tween SlideTo(this Area target, Vector2 offset, float seconds) =>
        Tween.Start(
            target,
            static t => new Vector4(((Area)t).Offset, 0, 0),
            static (t, v) => ((Area)t).Offset = v.AsVector2(),
            new Vector4(offset, 0, 0),
            seconds
        );

    public static Tween ScaleTo(this Transform target, float scale, float seconds) =>
        Tween.Start(
            target,
            static t => new Vector4(((Transform)t).LocalScale, 0),
            static (t, v) => ((Transform)t).LocalScale = v.AsVector3(),
            new Vector4(scale, scale, target is Area ? 1 : scale, 0),
            seconds
        );

    /// <summary>Turns an area to an angle in degrees, clockwise; more than 360 for several times around.</summary>
    public static Tween TurnTo(this Area target, float degrees, float seconds) =>
        Tween.Start(target, static t => new Vector4(((Area)t).Turn), static (t, v) => ((Area)t).Turn = v.X, new Vector4(degrees), seconds);

    public static Tween FadeTo(this CanvasGroup target, float alpha, float seconds) =>
        Tween.Start(
            target,
            static t => new Vector4(((CanvasGroup)t).Alpha),
            static (t, v) => ((CanvasGroup)t).Alpha = Math.Clamp(v.X, 0, 1),
            new Vector4(alpha),
            seconds
        );

    public static Tween FadeTo(this Graphic target, float alpha, float seconds) =>
        target.ColourTo(target.Colour.WithAlpha((byte)(255 * Math.Clamp(alpha, 0, 1) + 0.5f)), seconds);

    public static Tween ColourTo(this Graphic target, SKColor colour, float seconds) =>
        Tween.Start(
            target,
            static t => ToVector(((Graphic)t).Colour),
            static (t, v) => ((Graphic)t).Colour = ToColour(v),
            ToVector(colour),
            seconds
        );

    /// <summary>Plays one of the game's movements, such as <see cref="Movement.Enter"/>.</summary>
    public static Tween Play(this Area target, Movement movement, float delay = 0) =>
        target.Object.GetOrAddComponent<Mover>().Play(movement, delay);

    private static Vector4 ToVector(SKColor colour) => new(colour.Red, colour.Green, colour.Blue, colour.Alpha);

    private static SKColor ToColour(Vector4 value)
    {
        value = Vector4.Clamp(value, Vector4.Zero, new Vector4(255)) + new Vector4(0.5f);
        return new SKColor((byte)value.X, (byte)value.Y, (byte)value.Z, (byte)value.W);
    }
}
