namespace Vorn.Tiel.HostRender;

using Vorn.Tiel.Host.GameData;

public interface ITickObserver
{
    /// <summary>The tick to which the battle was last stepped.</summary>
    int Tick { get; }

    /// <summary>The tick to which it is being stepped.</summary>
    int TargetTick { get; }
}

public interface IGameQuery
{
    /// <summary>Where the host will put the player's next unit; -1 without a free cell.</summary>
    /// <param name="awaited">Summons before it that the host has not confirmed.</param>
    int GetNextSummonIndex(int awaited = 0);

    /// <summary>A player's first free cell; -1 without one.</summary>
    int GetEmptyCell(int playerId);

    ExtGameData? GetExtGameData();

    /// <summary>What a kill brings the player whose road it was, and the partner.</summary>
    int GetManaOnMobDied(MobData mob);

    /// <summary>What a unit's job brings its player.</summary>
    int GetManaOnUnitJob(UnitData unit);
}
