namespace Vorn.Tiel.Host.ConstTable;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;

/// <summary>Battle records name a projectile by a key; host and client turn it back into the card's own record.</summary>
public sealed partial class ConstProjectile
{
    private static readonly ConstCache<long, ConstProjectile?> Cache = new();

    public long Key() => ToKey(this);

    public static long ToKey(ConstProjectile constData) =>
        ToKey(constData.IdCard, constData.Lv, constData.Star, constData.Power, constData.AttackNum, constData.RuleType);

    public static long ToKey(int idCard, int lv, int star, int power, ProjAttackNum attackNum, RuleType ruleType) =>
        (((long)idCard << 32) + (lv << 24) + (star << 16) + (power << 8) | (byte)ruleType) + ((int)attackNum << 4);

    public static (int IdCard, int Lv, int Star, int Power, ProjAttackNum AttackNum, RuleType RuleType) FromKey(long key) =>
        (
            (int)(key >> 32),
            (int)(key >> 24) & 0xFF,
            (int)(key >> 16) & 0xFF,
            (int)(key >> 8) & 0xFF,
            (ProjAttackNum)((key >> 4) & 0xF),
            (RuleType)(key & 0xF)
        );

    public static ConstProjectile? GetData(RuleType ruleType, int idCard, int lv, int star, int power, ProjAttackNum attackNum) =>
        attackNum == ProjAttackNum.PassiveObstacle ? null : GetData(ToKey(idCard, lv, star, power, attackNum, ruleType));

    public static ConstProjectile? GetData(long key)
    {
        if (Cache.TryGetValue(key, out var cached))
            return cached;

        var (idCard, lv, star, power, attackNum, ruleType) = FromKey(key);
        if (attackNum == ProjAttackNum.PassiveObstacle)
            return null;

        return Cache.GetOrAdd(key, ConstCard.GetData(ruleType, idCard, lv, star, power)?.GetProjectile(attackNum));
    }

    /// <summary>The card that shoots it. Every projectile belongs to one.</summary>
    public ConstCard GetConstCard() => ConstCard.GetData(RuleType, IdCard, Lv, Star, Power)!;
}
