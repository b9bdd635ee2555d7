namespace Vorn.Tiel.Host.GameData;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>One timed buff or debuff of a unit, a cell's floor or a mob.</summary>
public readonly record struct StateLocalData
{
    /// <summary>Serial within its owner.</summary>
    public int Sn { get; init; }
    public BuffType BuffType { get; init; }

    /// <summary>The card that gave it.</summary>
    public int IdCard { get; init; }
    public int BuffValue { get; init; }
    public int ActiveTick { get; init; }

    /// <summary>The largest number for a state without end.</summary>
    public int ExpireTick { get; init; }
    public int ExtraData { get; init; }

    /// <summary>Names one kind of state from one card.</summary>
    public int BuffKey => ToBuffKey(BuffType, IdCard);

    public static int ToBuffKey(BuffType buffType, int idCard) => idCard + ((int)buffType << 16);

    public static (BuffType BuffType, int IdCard) FromBuffKey(int buffKey) => ((BuffType)(byte)(buffKey >> 16), buffKey & 0xFFFF);

    /// <summary>The lowest key of a tick.</summary>
    public static long TimeToSortKey(int tick) => (long)tick << 32;

    /// <summary>Orders by end, then by serial.</summary>
    public long GetSortKey() => TimeToSortKey(ExpireTick) + Sn;

    public static StateLocalData Create(int sn, StateSyncData data)
    {
        var (buffType, idCard) = FromBuffKey(data.BuffKey);
        return new StateLocalData
        {
            Sn = sn,
            BuffType = buffType,
            IdCard = idCard,
            BuffValue = data.BuffValue,
            ActiveTick = data.ActiveTick,
            ExpireTick = data.ExpireTick,
            ExtraData = data.ExtraData,
        };
    }

    public StateSyncData ToSyncData() =>
        new()
        {
            BuffKey = BuffKey,
            BuffValue = BuffValue,
            ActiveTick = ActiveTick,
            ExpireTick = ExpireTick,
            ExtraData = ExtraData,
        };
}
