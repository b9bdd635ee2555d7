namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using R3;

/// <summary>What the player has learned, and what of it wasn't shown yet.</summary>
public interface IUserExpInfo
{
    ReadOnlyReactiveProperty<int> Exp { get; }

    /// <summary>Before the last change.</summary>
    int OldExp { get; }

    UnShownLevelUp UnShownLevelUp { get; }
}

/// <summary>Levels that the player has reached without being told.</summary>
public sealed class UnShownLevelUp
{
    private readonly SortedSet<int> levels = [];

    /// <summary>The lowest first.</summary>
    public IReadOnlyCollection<int> InternalLevels => levels;

    public bool IsEmpty => levels.Count == 0;

    public void Clear() => levels.Clear();

    /// <summary>The next one to show; nobody else shows it.</summary>
    public int Take()
    {
        var level = levels.Min;
        levels.Remove(level);
        return level;
    }

    internal void Add(int level) => levels.Add(level);
}
