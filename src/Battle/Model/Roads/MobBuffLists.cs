namespace Vorn.Tiel.Host.GameData;

using Vorn.Tiel.Host.Utils;

/// <summary>What a mob keeps of its buffs. A mob that comes takes over the lists of one that is gone.</summary>
internal sealed class MobBuffLists
{
    /// <summary>Those that end first come first.</summary>
    public FastSortedList<long, StateLocalData> States { get; } = new();

    /// <summary>One value for each kind and card.</summary>
    public FastSortedList<int, int> Summary { get; } = new();

    /// <summary>Until when shots in flight will have brought a buff.</summary>
    public FastSortedList<int, int> PreStates { get; } = new();

    /// <summary>When damage and healing over time fall next.</summary>
    public FastSortedList<int, int> NextDamageTicks { get; } = new();

    public void Clear()
    {
        States.Clear();
        Summary.Clear();
        PreStates.Clear();
        NextDamageTicks.Clear();
    }
}
