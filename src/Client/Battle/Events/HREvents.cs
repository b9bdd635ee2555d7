namespace Vorn.Tiel.HostRender;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;

/// <summary>The battle is over.</summary>
/// <param name="WinnerFaction">Invalid when nobody that is shown has won.</param>
public readonly record struct HREventGameEnd(int Tick, RuleType RuleType, FactionType WinnerFaction) : IHREvent;

/// <summary>The host has planned something; its tick says when it will happen.</summary>
/// <param name="Tick">When the news came.</param>
/// <param name="Faction">Whose unit, mob, board, road or tower it concerns.</param>
public readonly record struct HREventOnSyncScheduleData(int Tick, ScheduleData ScheduleData, FactionType Faction) : IHREvent;

public readonly record struct HREventRaidBossPhaseChanged(int Tick, int MobId, int Phase) : IHREvent;

public readonly record struct HREventRaidBossSpawned(int Tick, int MobSn) : IHREvent;

/// <summary>Buffs and values of the units were counted anew.</summary>
public readonly record struct HREventRefreshUnit(int Tick) : IHREvent;

public readonly record struct HREventUnitShapeChanged(int Tick, CellEntity CellEntity) : IHREvent;
