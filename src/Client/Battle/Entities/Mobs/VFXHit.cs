namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform;

/// <summary>What the hits of some cards look like, on whomever they fall.</summary>
public sealed class VFXHit : Component
{
    private readonly Dictionary<int, HitVFXData> vfxMap = [];

    public List<HitVFXData> HitVFXDataList { get; init; } = [];

    public static int GetKey(int cardId, bool skill, bool heal) => (cardId << 16) | (skill ? 256 : 0) | (heal ? 1 : 0);

    public HitVFXData? GetHitData(int cardId, bool skill, bool heal) => vfxMap.GetValueOrDefault(GetKey(cardId, skill, heal));

    /// <summary>Of two entries for the same, the later one counts.</summary>
    protected override void OnWake()
    {
        foreach (var data in HitVFXDataList)
            vfxMap[GetKey(data.CardId, data.Skill, data.Heal)] = data;
    }
}

/// <inheritdoc cref="VFXHit"/>
public sealed class HitVFXData : VFXData
{
    public int CardId { get; set; }

    /// <summary>Whether it is for the card's skill, not its attacks.</summary>
    public bool Skill { get; set; }

    public bool Heal { get; set; }

    public override bool UseId => false;
}
