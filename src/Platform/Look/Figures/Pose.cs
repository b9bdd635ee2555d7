namespace Vorn.Tiel.Platform.Look;

using System;
using System.Numerics;

/// <summary>How a figure holds itself at one moment. A few numbers serve every body; angles are in degrees.</summary>
public readonly record struct Pose(
    float Lift = 0,
    float Squash = 1,
    float Lean = 0,
    float Size = 1,
    float Slide = 0,
    float Head = 0,
    float Arms = 0,
    float Tool = 0,
    float Back = 0,
    float Wave = 0
)
{
    /// <summary>What moves the figure as a whole, in figure units with y up, about the point it stands on.</summary>
    internal Matrix3x2 Whole =>
        Matrix3x2.CreateScale(1 / MathF.Sqrt(Squash), Squash)
        * Matrix3x2.CreateRotation(-Lean * MathF.PI / 180)
        * Matrix3x2.CreateScale(Size)
        * Matrix3x2.CreateTranslation(Slide, Lift);
}
