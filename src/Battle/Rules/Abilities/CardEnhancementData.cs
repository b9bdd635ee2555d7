namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>
/// A state that a card's skill switches on for all its units. They wake, and hit harder with every level that it rises; it costs mana every
/// second, and ends with the mana, with the last of the units, or when the player says so.
/// </summary>
public sealed class CardEnhancementData(int key, CardEnhancementSyncData data, SharedGameData shared, BoardData upper)
{
    /// <summary>Ticks from the player's switch to its effect, and until the units are awake or calm.</summary>
    public const int SwitchDelay = 300;
    public const int AwakeDelay = 800;

    private const int ManaCheckInterval = 1000;

    private int lastManaCheckTick;
    private int lastUpdateTick;

    public int IdCard { get; } = key;
    public BoardData Upper { get; } = upper;

    /// <summary>Set right after the board learns its deck.</summary>
    public ConstCard ConstCard { get; private set; } = null!;
    public ConstCardEnhancement Const => ConstCard.ConstCardEnhancement;
    public int StartTick => data.StartTick;

    /// <summary>0 for one that runs until it is switched off.</summary>
    public int EndTick => data.EndTick;

    public CardEnhancementSyncData GetSyncData() => data;

    public void Setup(ConstCard constCard) => ConstCard = constCard;

    public bool IsRunning(int currentTick) => currentTick >= data.StartTick && (data.EndTick < 1 || currentTick < data.EndTick);

    public int GetLevel(int currentTick)
    {
        if (!IsRunning(currentTick))
            return 0;

        var level = Const.InitLevel + (Const.TimeLevelUp > 0 ? (currentTick - data.StartTick) / Const.TimeLevelUp : 0);
        return Const.MaxLevel >= 1 ? Math.Min(level, Const.MaxLevel) : level;
    }

    public int GetPerSecManaCost(int currentTick) => AtLevel(currentTick, Const.PerSecManaCost, Const.PerSecManaCostIncBpPerLevel);

    public int GetDamageUpBp(int currentTick) => AtLevel(currentTick, Const.DamageUp, Const.DamageUpBpPerLevel);

    /// <summary>Wakes the card's units.</summary>
    public void Start(int currentTick)
    {
        data.StartTick = currentTick + SwitchDelay;
        data.EndTick = 0;
        if (Const.Type != CardEnhancementType.Awaken)
            return;

        foreach (var unit in Upper.GetUnitEnumerable())
        {
            // Who is about to make room for another card sleeps on.
            if (!unit.HasNext() && unit.IdCard == IdCard && unit.AwakeStartTick <= currentTick)
                unit.DoAwake(currentTick + SwitchDelay, currentTick + AwakeDelay, int.MaxValue, true);
        }
    }

    public void End(int currentTick)
    {
        if (IsRunning(currentTick))
            data.EndTick = currentTick + SwitchDelay;
        if (Const.Type != CardEnhancementType.Awaken)
            return;

        foreach (var unit in Upper.GetUnitEnumerable())
        {
            if (unit.IdCard == IdCard)
                unit.StopAwake(currentTick + AwakeDelay);
        }
    }

    /// <summary>A new unit of the card wakes with the others, or stops with them.</summary>
    public void Join(UnitData unit, int currentTick)
    {
        if (Const.Type != CardEnhancementType.Awaken)
            return;

        if (IsRunning(currentTick) && EndTick == 0)
            unit.DoAwake(currentTick + SwitchDelay, currentTick + AwakeDelay, int.MaxValue, true);
        else if (unit.AwakeEndTick == int.MaxValue)
            unit.StopAwake(currentTick + AwakeDelay - SwitchDelay);
    }

    /// <summary>Ends with the last unit of the card, unless one is on its way: a unit that gains a star leaves its cell for a moment.</summary>
    public void OnRefreshUnit()
    {
        if (
            shared.HostMode
            && Const.Type == CardEnhancementType.Awaken
            && data.EndTick == 0
            && IsRunning(shared.Tick)
            && Upper.GetUnitCount(IdCard) == 0
            && Upper.GetUnitCountIncNext(IdCard, 0) == 0
        )
            data.EndTick = shared.Tick + SwitchDelay;
    }

    public void Update()
    {
        if (lastUpdateTick >= shared.Tick)
            return;

        lastUpdateTick = shared.Tick;
        if (!shared.HostMode || Const.Type != CardEnhancementType.Awaken || !IsRunning(shared.Tick))
            return;

        var due = Math.Max(data.StartTick, lastManaCheckTick) + ManaCheckInterval;
        if (shared.Tick < due)
            return;

        Upper.ReportCardEnhancementManaCheck(this);
        lastManaCheckTick = due;
    }

    private int AtLevel(int currentTick, int value, int bpPerLevel) =>
        IsRunning(currentTick) ? (int)((long)value * (10000 + bpPerLevel * GetLevel(currentTick)) / 10000) : 0;
}
