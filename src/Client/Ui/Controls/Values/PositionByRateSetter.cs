namespace Vorn.Tiel.UI.Control;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Moves a mark between two places beside a bar.</summary>
[JoinsParts]
public sealed class PositionByRateSetter : Component
{
    /// <summary>Distances from where the layout puts it.</summary>
    public float MinX { get; set; }

    public float MaxX { get; set; }

    public void SetRateX(float rate) => Area.Offset = Area.Offset with { X = MinX + (MaxX - MinX) * Math.Clamp(rate, 0, 1) };
}
