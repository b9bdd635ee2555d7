namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Platform;

/// <summary>Effects of buffs that look different by the card that gave them.</summary>
public sealed class VFXStateDefine : Component
{
    private readonly Dictionary<long, Data> dicDefine = [];

    public List<Data> Defines { get; init; } = [];

    public static long ToKey(int cardId, BuffType buffType, VFXBuffFilter filter, bool boardBuff) =>
        ((long)cardId << 32) + ((int)buffType << 16) + ((int)filter << 8) + (boardBuff ? 1 : 0);

    public Data? GetData(long key) => dicDefine.GetValueOrDefault(key);

    /// <summary>The effect for a card's buff, or the one for the buff whoever gave it.</summary>
    public Data? GetData(int cardId, BuffType buffType, VFXBuffFilter filter, bool boardBuff) =>
        GetData(ToKey(cardId, buffType, filter, boardBuff)) ?? GetData(ToKey(0, buffType, filter, boardBuff));

    /// <summary>Of two entries for the same, the later one counts.</summary>
    protected override void OnWake()
    {
        foreach (var data in Defines)
            dicDefine[data.Key] = data;
    }

    public sealed class Data : VFXData
    {
        public BuffType buffType;
        public VFXBuffFilter filter;

        /// <summary>0 for any.</summary>
        public int cardId;

        /// <summary>Whether the buff comes from the board, for all units with as many stars.</summary>
        public bool boardBuff;

        public long Key => ToKey(cardId, buffType, filter, boardBuff);

        public override bool UseId => false;
    }
}
