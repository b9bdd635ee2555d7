namespace Vorn.Tiel.Host.ConstTable;

using Vorn.Table;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;

/// <summary>An item that players use in a battle: its kind and the numbers of that kind. Times are ticks.</summary>
public sealed class ConstUsable
{
    private static readonly ConstCache<int, ConstUsable> CacheTable = new();

    public UsableType UsableType { get; init; }

    /// <summary>How many of them a player can hold.</summary>
    public int MaxStack { get; init; } = 1;

    public BuffType BuffType { get; init; }
    public int BuffValue { get; init; }
    public int BuffDuration { get; init; }
    public int StarUpCount { get; init; }
    public int SummonIdCard { get; init; }
    public int SummonCardStar { get; init; }
    public int StarShowerCellCntMin { get; init; }
    public int StarShowerCellCntMax { get; init; }
    public int StarShowerStarCnt { get; init; }
    public int StarShowerStarUpStartTick { get; init; }
    public int StarShowerStarUpDeltaTick { get; init; }
    public int HeartRecovery { get; init; }
    public int ImmuneTick { get; init; }
    public int ObtainMana { get; init; }

    /// <summary>What the item adds to the score of mobs, basis points.</summary>
    public int MobScoreBp { get; init; }

    /// <summary>Share of their hit points that mobs get back, basis points.</summary>
    public int MobHealBp { get; init; }

    /// <summary>How long its use locks all items of its kind.</summary>
    public int UsableTypeCoolTime { get; init; }

    /// <exception cref="NotFoundTableDataException">There is no such item.</exception>
    public static ConstUsable GetData(int idUsable) => CacheTable.GetOrAdd(idUsable, static id => Create(Tables.Usable[id]));

    private static ConstUsable Create(tc_usable row) =>
        row.type switch
        {
            "resurrection" => new() { UsableType = UsableType.Resurrection },
            "fast" => CreateBuff(UsableType.BuffAllUnit, BuffType.BuffSpeedUp, row),
            "fast_ex" => CreateBuff(UsableType.BuffAllUnit, BuffType.BuffSpeedUpEx, row),
            "dmg_up" => CreateBuff(UsableType.BuffAllUnit, BuffType.BuffDmgUp, row),
            "slow" => CreateBuff(UsableType.DebuffAllMob, BuffType.DebuffSlow, row),
            "star_up" => new() { UsableType = UsableType.StarUp, StarUpCount = row.x1 },
            "summon" => new()
            {
                UsableType = UsableType.SummonUnit,
                SummonIdCard = row.x1,
                SummonCardStar = row.x2,
            },
            "reverse" => new() { UsableType = UsableType.Reverse, UsableTypeCoolTime = row.x1 },
            "star_shower" => new()
            {
                UsableType = UsableType.StarShower,
                StarShowerCellCntMin = row.x1,
                StarShowerCellCntMax = row.x2,
                StarShowerStarCnt = row.x3,
                StarShowerStarUpStartTick = row.x4,
                StarShowerStarUpDeltaTick = row.x5,
            },
            "heart_recovery" => new() { UsableType = UsableType.HeartRecovery, HeartRecovery = row.x1 },
            "heart_immune" => new() { UsableType = UsableType.HeartImmune, ImmuneTick = row.x1 },
            "mana_orb" => new() { UsableType = UsableType.ManaOrb, ObtainMana = row.x1 },
            "mob_fast" => CreateBuff(UsableType.MobFast, BuffType.BuffSpeedUp, row, row.x3),
            "mob_heal" => new()
            {
                UsableType = UsableType.MobHeal,
                MobHealBp = row.x1,
                MobScoreBp = row.x2,
            },
            "mob_heal_over_time" => CreateBuff(UsableType.MobHealOverTime, BuffType.BuffHealBp, row, row.x3),
            "freeze_all" => new()
            {
                UsableType = UsableType.FreezeAll,
                BuffType = BuffType.Freeze,
                BuffDuration = row.x1,
                MobScoreBp = row.x2,
            },
            _ => throw new HostException("Not Implemented Yet", -75398),
        };

    private static ConstUsable CreateBuff(UsableType usableType, BuffType buffType, tc_usable row, int mobScoreBp = 0) =>
        new()
        {
            UsableType = usableType,
            BuffType = buffType,
            BuffValue = row.x1,
            BuffDuration = row.x2,
            MobScoreBp = mobScoreBp,
        };
}
