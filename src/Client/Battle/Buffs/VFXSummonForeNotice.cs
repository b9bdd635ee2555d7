namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform;

/// <summary>How a cell is marked on which a card is about to summon a unit.</summary>
public sealed class VFXSummonForeNotice : Component
{
    private readonly Dictionary<int, SummonForeNoticeVFXData> vfxMap = [];

    public List<SummonForeNoticeVFXData> SummonForeNoticeVFXDataList { get; init; } = [];

    public VFXData? GetSummonNoticeVFXData(int cardId) => vfxMap.GetValueOrDefault(cardId);

    protected override void OnWake()
    {
        foreach (var data in SummonForeNoticeVFXDataList)
            vfxMap[data.cardId] = data;
    }
}

/// <inheritdoc cref="VFXSummonForeNotice"/>
public sealed class SummonForeNoticeVFXData : VFXData
{
    /// <summary>The card that summons.</summary>
    public int cardId;

    public override bool UseId => false;
}
