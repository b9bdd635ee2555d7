namespace Vorn.Tiel.Host.GameData;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// The Belial tower takes units and rolls their stars, three at a time, for a buff of its board: three equal ones, or three different ones
/// of one parity, win. Then it names a bonus star: if the next unit has as many, the buff grows. The roll after that may lose it.
/// </summary>
public static class BelialBuffExtension
{
    private const int AllSeven = 0x777;
    private const int RollMask = 0xFFF;

    private const int BuffDelay = 300;

    /// <summary>On the host, when a unit was given up.</summary>
    public static void RollBelialBuff(this TowerData tower, BaseGameRule rule, int star, int bonusBp)
    {
        var record = tower.GetSyncData();
        var random = rule.GetHostRandom();
        var bonusRound = tower.BelialBonusStar != 0;
        var (type, value, lv, all7) = (tower.BelialBuffType, tower.BelialBuffValue, tower.BelialBuffLv, false);
        var bonus = bonusRound && star == tower.BelialBonusStar ? bonusBp : 0;
        if (!bonusRound)
        {
            var sn = tower.SetBelialStar(star);
            all7 = GetBelialStaticBuff_All7(sn);
            ((type, value), lv) = all7 ? GetBelialBuff777(sn, tower, random) : GetBelialBuff(sn, tower);
        }

        value += (int)((long)value * bonus / 10000);
        record.BelialBonusStar = !bonusRound && type != BuffType.None ? random.Next(0, UnitData.MaxStar) + 1 : 0;

        // A roll that wins nothing ends the buff, if there is one.
        if (type == BuffType.None && tower.BelialBuffType == BuffType.None)
            return;

        rule.SetSchedule(
            rule.CurrentTick + BuffDelay,
            tower.Usn,
            ScheduleType.Tower,
            new ScheduleBelialBuff
            {
                BuffType = (int)type,
                BuffValue = value,
                BuffLv = lv,
                BuffBonus = bonus,
                Buff777 = all7 ? 1 : 0,
            }
        );
    }

    /// <summary>The star at a place of the roll; 0 is the newest.</summary>
    public static int GetBelialStar(this int belialSn, int index) =>
        (belialSn >> (TowerData.BelialSnShiftCount * (TowerData.BelialStarCount - 1 - index))) & TowerData.BelialFlag;

    public static bool IsBelialStarIdentity(int belialSn)
    {
        var (first, second, third) = Stars(belialSn);
        return first == second && second == third;
    }

    public static bool IsBelialStarDistinct(int belialSn)
    {
        var (first, second, third) = Stars(belialSn);
        return first != 0
            && second != 0
            && third != 0
            && first != second
            && second != third
            && first != third
            && first % 2 == second % 2
            && second % 2 == third % 2;
    }

    public static bool GetBelialStaticBuff_All7(int belialSn) => (belialSn & RollMask) == AllSeven;

    public static (BuffType Type, int Value) GetBelialConstBuff(ConstCard.BelialSkillMeta belialSkill, int index, int lv)
    {
        var (type, value, increase) = index switch
        {
            0 => (belialSkill.BuffType00, belialSkill.BuffValue00, belialSkill.BuffValue00Inc),
            1 => (belialSkill.BuffType01, belialSkill.BuffValue01, belialSkill.BuffValue01Inc),
            2 => (belialSkill.BuffType02, belialSkill.BuffValue02, belialSkill.BuffValue02Inc),
            _ => throw new HostException($"정의되지 않은 Belial buff index : {index}", -75108),
        };
        return (type, value + (int)((long)value * (lv - 1) * increase / 10000));
    }

    /// <summary>The buff of a roll and its level; none for a roll that wins nothing and for three 7s.</summary>
    public static ((BuffType Type, int Value) Buff, int Lv) GetBelialBuff(int belialSn, TowerData tower)
    {
        var star = belialSn.GetBelialStar(0);
        if (!IsBelialStarIdentity(belialSn))
            return IsBelialStarDistinct(belialSn) ? Win(tower, 2, star % 2 == 1 ? 1 : 2) : default;

        return star switch
        {
            7 => default,
            1 or 3 or 5 => Win(tower, 0, (star + 1) / 2),
            2 or 4 or 6 => Win(tower, 1, star / 2),
            _ => throw new HostException(
                $"정의되지 않은 Belial 레시피, sn:{star},{belialSn.GetBelialStar(1)},{belialSn.GetBelialStar(2)}",
                star % 2 == 1 ? -75093 : -75071
            ),
        };
    }

    /// <summary>Three 7s win twice the value of a drawn buff.</summary>
    public static ((BuffType Type, int Value) Buff, int Lv) GetBelialBuff777(int belialSn, TowerData tower, ManagedRandom random)
    {
        if (!GetBelialStaticBuff_All7(belialSn))
            return default;

        var index = random.Next(0, 3);
        var ((type, value), lv) = Win(tower, index, index == 2 ? 2 : 3);
        return ((type, value * 2), lv);
    }

    private static ((BuffType, int), int) Win(TowerData tower, int index, int lv) =>
        (GetBelialConstBuff(tower.ConstCard!.TowerSkill.BelialSkill, index, lv), lv);

    private static (int First, int Second, int Third) Stars(int belialSn) =>
        (belialSn.GetBelialStar(0), belialSn.GetBelialStar(1), belialSn.GetBelialStar(2));
}
