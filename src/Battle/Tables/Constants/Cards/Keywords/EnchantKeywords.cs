namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;

/// <summary>
/// Buffs that a unit lends the cells around it or the shots of their units. Enchants add up, so they ignore the second pass
/// that a card's rows make over its second projectile.
/// </summary>
internal static class EnchantKeywords
{
    public static readonly Dictionary<string, CardKeyword> All = new()
    {
        ["enchant_buff_near"] = (card, a) =>
        {
            if (IsFirstPass(a))
                Enchant(card, a.BuffOf(a.X1));
        },
        ["unique_verdelet"] = (card, a) =>
        {
            if (!IsFirstPass(a))
                return;

            card.EnchantApplyType = EnchantApplyType.OddLeftHorizEvenRightHoriz;
            Enchant(card, a.BuffOf(a.X1));
            Enchant(card, a.BuffOf(a.X2));
        },
        ["unique_mona_champ"] = (card, a) =>
        {
            if (!IsFirstPass(a))
                return;

            card.EnchantApplyType = EnchantApplyType.NearDiagonalCell;
            Enchant(card, (BuffType.BuffDmgUpStack, a.Value));
            card.UnitReinforceType = UnitReinforceType.AttackCount;
            card.EnchantReinforceType = EnchantReinforceType.UnitReinforce;
            (card.UnitReinforceArg01, card.EnchantReinforceArg01) = (a.X1, a.X2);
            (card.UnitReinforceArg02, card.EnchantReinforceArg02) = (a.X3, a.X4);
            (card.UnitReinforceArg03, card.EnchantReinforceArg03) = (a.X5, a.X6);
        },

        ["enchant_proj_near"] = (card, a) =>
            (card.EnchantProjType, card.EnchantProjValue, card.EnchantProjDuration, card.EnchantProjArg) = a.BuffOf(a.X1, a.X2),
        ["unique_sytry"] = (card, a) =>
        {
            Curse(card, a, BuffType.CurseHeal);
            card.EnchantProjArg = a.X2;
            card.EnchantProjArg02 = a.X3;
        },
        ["unique_sytry_coop"] = (card, a) => Curse(card, a, BuffType.CurseBerserk),
    };

    private static bool IsFirstPass(CardAttribute a) => a.Current.AttackNum == ProjAttackNum.Attack1;

    private static void Enchant(ConstCard card, (BuffType BuffType, int Value) buff)
    {
        if (buff.BuffType != BuffType.None)
            card.EnchantInfos.Add(new EnchantInfo { BuffType = buff.BuffType, Value = buff.Value });
    }

    private static void Curse(ConstCard card, CardAttribute a, BuffType curse)
    {
        card.EnchantProjOp = true;
        card.EnchantProjType = curse;
        card.EnchantProjValue = a.ValueOf(a.X1);
        card.EnchantProjRandom = a.Value;
    }
}
