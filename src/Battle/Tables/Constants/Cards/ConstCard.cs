namespace Vorn.Tiel.Host.ConstTable;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;

/// <summary>
/// All that a battle knows of a card at one level, star and power under one family of rules. Built once on first request,
/// then shared and never changed.
/// </summary>
public sealed partial class ConstCard : ConstBaseAction
{
    public const int DefaultLv = 9;
    public const int DefaultStar = 1;
    public const int DefaultPower = 1;

    /// <summary>Ticks that a pushed mob moves.</summary>
    public const int DefaultPushDuration = 1000;

    private static readonly ConstCache<long, ConstCard> CacheTable = new();

    public int Grade { get; set; }
    public CardType CardType { get; set; }
    public string SidName { get; set; } = "";
    public string RidIcon { get; set; } = "";

    public long Key() => ToKey(this);

    public static long ToKey(ConstCard card) => ToKey(card.IdCard, card.Lv, card.Star, card.Power, card.RuleType);

    public static long ToKey(int idCard, int lv, int star, int power, RuleType ruleType) =>
        ((long)idCard << 32) + (lv << 16) + (star << 8) + (power << 4) + (byte)ruleType;

    public static (int IdCard, int Lv, int Star, int Power, RuleType RuleType) FromKey(long key) =>
        ((int)(key >> 32), (int)(key >> 16) & 0xFF, (int)(key >> 8) & 0xFF, (int)(key >> 4) & 0xF, (RuleType)(key & 0xF));

    /// <summary>The shared record; none for card 0, which stands for an empty place.</summary>
    public static ConstCard? GetData(RuleType ruleType, int idCard, int lv, int star = DefaultStar, int power = DefaultPower) =>
        GetData(ToKey(idCard, lv, star, power, ruleType));

    public static ConstCard? GetData(long key)
    {
        if (CacheTable.TryGetValue(key, out var cached))
            return cached;

        var (idCard, lv, star, power, ruleType) = FromKey(key);
        return idCard == 0 ? null : CacheTable.GetOrAdd(key, CreateData(ruleType, idCard, lv, star, power));
    }

    internal ConstProjectile GetProjectile(ProjAttackNum attackNum) =>
        attackNum switch
        {
            ProjAttackNum.Attack1 => Projectile,
            ProjAttackNum.Attack2 => Projectile02,
            ProjAttackNum.CombineAction => CombineAction.Projectile,
            ProjAttackNum.CombineAction2 => CombineAction.Projectile02,
            ProjAttackNum.TowerSkill => TowerSkill.Projectile,
            ProjAttackNum.TowerSkill2 => TowerSkill.Projectile02,
            ProjAttackNum.CardSkill => CardSkill.Projectile,
            ProjAttackNum.SrcCombineAction => SrcCombineAction.Projectile,
            ProjAttackNum.SrcCombineAction2 => SrcCombineAction.Projectile02,
            _ => throw new HostException("invalid projectile attack num", -75076),
        };
}
