namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using R3;
using Vorn.Table;

/// <summary>Why a point was spent on a mastery, or wasn't.</summary>
public enum EIncreasePointResult
{
    Undefined = 0,
    Success = 1,
    NotYetPrevLineComplete = 2,
    InsufficientPoint = 3,
    OverMaxPoint = 4,
}

/// <summary>One mastery of a deck.</summary>
public interface IMastery
{
    tc_mastery TcMastery { get; }

    int Id { get; }

    ReadOnlyReactiveProperty<int> Point { get; }

    /// <summary>What the mastery's line takes; without end on the last.</summary>
    int MaxPoint { get; }
}

public interface IMasteryPresetInfo
{
    /// <summary>In the order of their ids.</summary>
    IReadOnlyList<IMastery> GetMasteries();
}

/// <summary>The points that a deck has in each mastery. A line opens when those before it are full.</summary>
public interface IMasteryAccessor : IMasteryPresetInfo
{
    /// <summary>The points that the lines before this one take.</summary>
    int GetPrevSumPointForLine(int line);

    IMastery? GetMastery(int masteryId);

    /// <summary>Replaces all points, from the first line on, as far as the player's go.</summary>
    void SetMasteries(IEnumerable<IMastery> infos, int userMasteryPoint);

    /// <inheritdoc cref="SetMasteries(IEnumerable{IMastery}, int)"/>
    void SetMasteries(IEnumerable<(int Id, int Point)> infos, int userMasteryPoint);

    ReadOnlyReactiveProperty<int> TotalPoint { get; }

    void ClearPoint();

    /// <summary>Spends a point; in a full line, or without points, takes it from another mastery of the line.</summary>
    /// <param name="leftPoint">Points that the player can still spend.</param>
    EIncreasePointResult IncreasePoint(int masteryId, int leftPoint);
}
