namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>Shows a player's road and makes the views of what is on it.</summary>
public class RoadEntity : HRDataEntityBehaviour<RoadData>
{
    /// <summary>Mobs of the data that have a view, or had one.</summary>
    private readonly Dictionary<int, MobEntity?> views = [];
    private readonly List<int> gone = [];

    [Inject]
    private MobEntityFactory? mobEntityFactory;

    [Inject]
    private MobSystem? mobSystem;

    public RoadData? RoadData => Data;

    public int Usn => Data?.Usn ?? 0;

    /// <summary>Set by whoever builds the scene.</summary>
    public RoadViewData RoadViewData { get; init; } = null!;

    public ReadOnlyReactiveProperty<int> DebuffFireValue => throw new NotImplementedException();

    /// <summary>Mobs that a card made don't count.</summary>
    public bool HasAliveMob() => Data?.HasAliveMob(static mob => mob.CreateType == MobCreateType.CardAction) == true;

    public void SetRoadBuffVFXMaxValue(int cardId, BuffType buffType, int maxValue) => throw new NotImplementedException();

    protected override void OnTick(int tick)
    {
        base.OnTick(tick);
        if (Data is not { } data || mobEntityFactory == null)
            return;

        foreach (var mob in data.GetMobDataEnumerable())
            if (!views.ContainsKey(mob.SnMob) && tick >= mob.ActiveTick - HrUtility.GetTickFromSeconds(HostRenderConst.MobSpawnDuration))
            {
                views.Add(mob.SnMob, null);
                mobEntityFactory.CreateMob(mob, null, Faction).FireAndForget();
            }

        foreach (int sn in views.Keys)
            if (data.GetMobs(sn) == null)
                gone.Add(sn);
        foreach (int sn in gone)
            Remove(sn);
        gone.Clear();
    }

    protected override void OnDisconnected(RoadData data)
    {
        base.OnDisconnected(data);
        foreach (int sn in views.Keys)
            gone.Add(sn);
        foreach (int sn in gone)
            Remove(sn);
        gone.Clear();
    }

    private void Remove(int sn)
    {
        views.Remove(sn);
        if (mobSystem?.Find(sn) is { } mob && mob.Faction == Faction)
            mobSystem.Remove(mob);
    }
}
