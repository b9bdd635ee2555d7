namespace Vorn.Tiel.Platform.Look;

using SkiaSharp;
using Vorn.Tiel.Platform.Text;

/// <summary>
/// What screens are built from. A dark line means: this acts, press it or collect it. Plain white paper only tells. All of
/// it is kept as pictures, so any part may be drawn anew every frame, at any size.
/// </summary>
public static partial class Parts
{
    private static readonly TextStyle Quiet = new(Theme.Note, Theme.Quiet);

    private static TextStyle Loud(float size, SKColor colour, float edge = 0) => new(size, colour, Face.Loud, edge);

    private static void Draw(this Pen pen, in PartKey part, SKRect at) => pen.Draw(part, at.Left, at.Top);

    private static SKPath RoundBox(in PartKey part) => Form.Box(part.Box, part.Round);

    /// <summary>How far the curve of a corner reaches along its edges.</summary>
    private static float Reach(float round) => 1.35f * round + 1;
}
