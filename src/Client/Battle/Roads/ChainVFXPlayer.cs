namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using Vorn.Tiel.Effects;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>An effect of attacks that leap from mob to mob.</summary>
public sealed class VFXChainData : VFXData
{
    public enum Type
    {
        /// <summary>Runs through all mobs.</summary>
        Chain = 0,

        /// <summary>Runs from the unit through all mobs.</summary>
        ChainFromUnit = 1,

        /// <summary>On each of the mobs.</summary>
        Hit = 2,
    }

    public int cardId;
    public Type type;

    public override bool UseId => false;
}

/// <summary>Draws attacks that leap from mob to mob, in the order in which the rules hit them.</summary>
public sealed class ChainVFXPlayer : VFXPlayerBase<VFXChainData>
{
    /// <summary>Used again by every chain: effects copy it.</summary>
    private readonly List<Transform> pivots = [];

    [Inject]
    private MobSystem mobSystem = null!;

    [Inject]
    private IWorldObserver worldObserver = null!;

    protected override bool UseCommonVFX => false;

    /// <param name="cellId">The cell of the unit that attacks.</param>
    public void Play(int cellId, int cardId, IReadOnlyList<int> mobSnList, FactionType faction)
    {
        foreach (var data in Entries)
        {
            if (data.cardId != cardId)
                continue;

            if (data.type == VFXChainData.Type.Hit)
                PlayHits(data, mobSnList);
            else
                PlayChain(data, cellId, mobSnList, faction);
        }
    }

    private void PlayChain(VFXChainData data, int cellId, IReadOnlyList<int> mobSnList, FactionType faction)
    {
        pivots.Clear();
        if (data.type == VFXChainData.Type.ChainFromUnit && worldObserver.FindCell(cellId, faction)?.UnitEntity is { } unit)
            pivots.Add(unit.GetAnchorNode(AnchorType.Shoot, unit.GetTag(AnchorType.Shoot)).Transform);
        for (var i = 0; i < mobSnList.Count; i++)
            if (mobSystem.Find(mobSnList[i]) is { } mob)
                pivots.Add(mob.GetAnchorNode(data.AnchorType, 0).Transform);

        if (pivots.Count >= 2)
            Play(data, default, new VFXPlayerParameter { Param = VFXPlayerParam.Pivots, Pivots = pivots });
        pivots.Clear();
    }

    private void PlayHits(VFXChainData data, IReadOnlyList<int> mobSnList)
    {
        for (var i = 0; i < mobSnList.Count; i++)
            mobSystem.Find(mobSnList[i])?.Object.GetComponent<VFXPlayer>()?.Play(data, default, VFXPlayerParameter.Empty);
    }
}
