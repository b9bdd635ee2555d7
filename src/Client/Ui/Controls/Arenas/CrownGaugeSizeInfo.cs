namespace Vorn.Tiel.UI.Control;

using System;
using System.Collections.Generic;

/// <summary>One piece of a gauge that leads up a row.</summary>
/// <param name="StartPosition">Above the lower edge of the row.</param>
public readonly record struct CrownGaugeSegment(float StartPosition, float Height);

/// <summary>Where on the ladder a number of crowns lies.</summary>
/// <param name="Segments">From the lowest up, one for each range of crowns.</param>
/// <param name="SlotHeight">Of the whole row.</param>
public sealed record CrownGaugeSizeInfo(IReadOnlyList<CrownGaugeSegment> Segments, float SlotHeight)
{
    /// <summary>Above the lower edge of the row; 0 for crowns of other rows.</summary>
    /// <param name="crownRanges">Each without its end.</param>
    public float GetHeightFromCrown(int crown, IReadOnlyList<(int Start, int End)> crownRanges)
    {
        if (Segments.Count == 0)
            return 0;

        for (var i = 0; i < crownRanges.Count; i++)
        {
            var (start, end) = crownRanges[i];
            if (crown < start || crown >= end)
                continue;

            var segment = i < Segments.Count ? Segments[i] : default;
            return segment.StartPosition + (crown - start) / (float)(end - start) * segment.Height;
        }

        return 0;
    }

    /// <summary>1 at the lower edge of the row, 0 at the upper one.</summary>
    public float GetRateFromCrown(int crown, IReadOnlyList<(int Start, int End)> crownRanges) =>
        SlotHeight == 0 ? 0 : Math.Clamp(1 - GetHeightFromCrown(crown, crownRanges) / SlotHeight, 0, 1);
}
