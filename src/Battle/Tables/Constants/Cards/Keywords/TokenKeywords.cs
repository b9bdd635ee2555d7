namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;

/// <summary>Units that gather tokens, and towers that hand out masks.</summary>
internal static class TokenKeywords
{
    public static readonly Dictionary<string, CardKeyword> All = new()
    {
        ["unique_kalaratri"] = (card, a) =>
            card.TokenMax = card.Star switch
            {
                1 => a.Row.basis,
                2 => a.X1,
                3 => a.X2,
                4 => a.X3,
                5 => a.X4,
                6 => a.X5,
                7 => a.X6,
                _ => card.TokenMax,
            },
        ["unique_kalaratri_token_max"] = (card, a) =>
        {
            card.TokenMaxBuffType = BuffType.BuffSpeedUp;
            card.TokenMaxBuffValue = a.Value;
        },
        ["combine_kalaratri"] = (card, a) =>
        {
            var action = card.CombineAction;
            card.CombineActionType = CombineActionType.SpreadToken;
            card.Token = card.Star;
            (card.TokenBuffType01, card.TokenBuffValue01) = a.BuffOf(a.X1);
            (card.TokenBuffType02, card.TokenBuffValue02) = a.BuffOf(a.X2);
            action.CombineActionArg1 = a.X3;
            (action.TokenSpreadBuffType, action.TokenSpreadBuffValue) = a.BuffOf(a.X4);
            action.TokenSpreadBuffDuration = a.ValueOf(a.X5);
        },
        ["unique_isolde"] = (card, a) =>
        {
            card.UseSpeedUpAsUpdateTokenSpeed = true;
            card.IgnoreSpeedUp = true;
            card.ResetTokenOnShoot = true;
            card.UpdateToken = a.Value;
            card.TokenMax = a.ValueOf(a.X1);
            card.TokenBuffType01 = BuffType.BuffDmgUp;
            card.TokenMaxBuffType = BuffType.BuffCriticalRateUp;
            card.TokenMaxBuffValue = 10000;
            card.Projectile.FixedDuration = a.X2;
        },

        ["passive_buff_host"] = (card, a) =>
        {
            card.UseKeikaMaskSpecialLogic = true;
            card.KeikaMaskMaxCount = a.ValueAgainstPower() / 10000;
            card.KeikaMaskMaxLevel = a.X3;
            (card.KeikaBuffType01, card.KeikaBuffValue01) = a.BuffOf(a.X1);
            (card.KeikaBuffType02, card.KeikaBuffValue02) = a.BuffOf(a.X2);
        },
        ["passive_debuff_host"] = (card, a) =>
        {
            (card.KeikaDebuffType01, card.KeikaDebuffValue01) = a.BuffOf(a.X1);
            (card.KeikaDebuffType02, card.KeikaDebuffValue02) = a.BuffOf(a.X2);
            card.KeikaDebuffMax01 = a.X3;
            card.KeikaDebuffMax02 = a.X4;
        },
    };
}
