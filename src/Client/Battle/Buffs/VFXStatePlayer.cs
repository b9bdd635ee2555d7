namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using global::System.Threading;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Platform;

/// <summary>Lets the effects of buffs play on a unit or a mob for as long as its owner says that the buffs are there.</summary>
public sealed class VFXStatePlayer : Component, IVFXPlayerExtension
{
    private const int NormalSpeed = 10000;

    private readonly List<BuffVFXInfo> stateVFXInfos = [];
    private readonly List<BuffVFXInfo> stateProjVFXInfos = [];
    private MobEntity? mobEntity;

    [Inject]
    private IWorldObserver worldObserver = null!;

    public void OnAwake(VFXSystem vfxSystem)
    {
        mobEntity = Object.GetComponent<MobEntity>();
        if (
            vfxSystem.Object.GetComponentInChildren<VFXStateEntities>(true) is not { } entities
            || Object.GetComponent<VFXPlayer>() is not { } player
        )
            return;

        var filter =
            Object.GetComponent<UnitEntity>() != null ? VFXBuffFilter.Unit
            : mobEntity != null ? VFXBuffFilter.Mob
            : VFXBuffFilter.All;
        foreach (var buffType in Enum.GetValues<BuffType>())
        {
            if (entities.HasBuffType(buffType, filter))
                stateVFXInfos.Add(new BuffVFXInfo(buffType, filter, player, entities, false));
            if (entities.HasProjBuffType(buffType, filter))
                stateProjVFXInfos.Add(new BuffVFXInfo(buffType, filter, player, entities, true));
        }
    }

    public void OnUpdateState(IBuffChecker checker)
    {
        for (var i = 0; i < stateVFXInfos.Count; i++)
            stateVFXInfos[i].CheckBuff(checker, stateVFXInfos[i].BuffType == BuffType.DebuffSlow && IsSlowedByRoad());
    }

    public void OnUpdateStateProj(IBuffChecker checker)
    {
        for (var i = 0; i < stateProjVFXInfos.Count; i++)
            stateProjVFXInfos[i].CheckBuff(checker, false);
    }

    protected override void OnDisable()
    {
        foreach (var info in stateVFXInfos)
            info.Reset();
        foreach (var info in stateProjVFXInfos)
            info.Reset();
    }

    private bool IsSlowedByRoad() =>
        mobEntity is { MobData: { } mob } && worldObserver.GetRoad(mobEntity.Faction).RoadData?.GetSlow(mob) is not (null or NormalSpeed);

    /// <summary>The effects of one buff on one player: off, or on.</summary>
    private sealed class BuffVFXInfo(BuffType buffType, VFXBuffFilter buffFilter, VFXPlayer player, VFXStateEntities entities, bool proj)
    {
        private CancellationTokenSource? handle;

        public BuffType BuffType => buffType;

        /// <param name="isForced">On whatever the checker says.</param>
        public void CheckBuff(IBuffChecker checker, bool isForced)
        {
            if (!player.available)
                return;

            var isThere = isForced || (proj ? checker.CheckProjBuff(buffType) : checker.CheckBuff(buffType));
            if (isThere == (handle != null))
                return;

            if (isThere)
                Play();
            else
                Reset();
        }

        public void Reset()
        {
            if (handle == null)
                return;

            // other buffs may look the same, and stay
            handle.Cancel();
            handle = null;
        }

        private void Play()
        {
            handle = new CancellationTokenSource();
            foreach (var data in GetVFXData(buffFilter))
                player.Play(data, handle.Token, VFXPlayerParameter.Empty);
            if (buffFilter != VFXBuffFilter.All)
                foreach (var data in GetVFXData(VFXBuffFilter.All))
                    player.Play(data, handle.Token, VFXPlayerParameter.Empty);
        }

        private IReadOnlyList<VFXData> GetVFXData(VFXBuffFilter filter) =>
            proj ? entities.GetProjVFXData(buffType, filter) : entities.GetVFXData(buffType, filter);
    }
}
