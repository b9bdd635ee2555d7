using System;
using System.Linq;
using Vorn.Table;

/// <content>The player's level.</content>
public static partial class TableExtension
{
    /// <summary>Where a total of experience stands between two levels.</summary>
    /// <param name="IsOverMaxLevel">There is no next level.</param>
    /// <param name="Rate">The share of the way to the next level; 1 on the last.</param>
    /// <param name="CurOfSegment">Experience gained on this level.</param>
    /// <param name="BaseOfSegment">Experience that this level takes.</param>
    public readonly record struct ExpLevelInfo(bool IsOverMaxLevel, float Rate, int CurOfSegment, int BaseOfSegment, int Level);

    public static int GetMaxLevel(this TableExp container) => container.Max(static row => row.level);

    /// <summary>The level that a total of experience has reached; 0 for none.</summary>
    public static int GetLevelFromExp(this TableExp? container, int exp) =>
        container?.Where(row => row.exp <= exp).MaxBy(static row => row.exp)?.level ?? 0;

    /// <summary>The total at which the next level begins.</summary>
    public static int GetExpRequireOnNextLevel(this TableExp container, int level) => container[level + 1].exp;

    public static ExpLevelInfo GetExpLevelInfo(this TableFacade tableFacade, int exp)
    {
        var container = tableFacade.GetTable<TableExp>();
        var level = container.GetLevelFromExp(exp);
        if (level >= container.GetMaxLevel())
            return new ExpLevelInfo(true, 1, 0, int.MaxValue, level);

        var from = container[level].exp;
        var next = container.GetExpRequireOnNextLevel(level);
        if (next == from || from > exp || next < exp)
            throw new InvalidOperationException($"invalid exp data - base({from}), next({next}), cur({exp})");

        return new ExpLevelInfo(false, (exp - from) / (float)(next - from), exp - from, next - from, level);
    }

    /// <summary>Each level after the first brings a point for the masteries.</summary>
    public static int GetMasteryPointFromLevel(this TableFacade? tableFacade, int level) => tableFacade is null ? 0 : level - 1;
}
