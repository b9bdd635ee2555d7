namespace Vorn.Tiel.Host.Utils;

using System;

/// <summary>Mana by place, in the mode in which two bosses push each other.</summary>
public static partial class GameRuleHelper
{
    /// <summary>Integer power; 1 below the first.</summary>
    public static int Pow(int value, int exponent)
    {
        var result = 1;
        for (; exponent > 0; exponent--)
            result = unchecked(result * value);
        return result;
    }

    /// <summary>How much of the bonus a boss's place earns, in basis points.</summary>
    public static long GetPushRuleManaBonusBp(int mobPos, int roadDistance, int deltaBp)
    {
        var begin = (int)((long)roadDistance * deltaBp / 10000);
        return Math.Max(0, ((long)mobPos - begin) * 10000 / Math.Max(1, roadDistance - begin));
    }

    public static int GetPushRuleDistributeMana(int mobPos, int roadDistance, int deltaBp, int mana, int manaBonusBp) =>
        (int)(mana + GetPushRuleManaBonusBp(mobPos, roadDistance, deltaBp) * ((long)mana * manaBonusBp / 10000) / 10000);
}
