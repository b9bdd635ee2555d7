namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;

/// <summary>Critical hits, what they set off, and pushes.</summary>
internal static class CriticalKeywords
{
    public static readonly Dictionary<string, CardKeyword> All = new()
    {
        ["critical_rate"] = (card, a) => card.CriticalRate = a.Value,
        ["critical_dmg"] = (card, a) => card.CriticalDmgBp = a.Value,
        ["critical_disable"] = (card, _) => card.CriticalDisable = true,

        ["critical_push"] = (card, a) =>
        {
            card.CriticalActionType = CriticalActionType.PushMob;
            card.CriticalActionArg1 = a.Value;
            card.CriticalActionArg2 = a.X1;
            card.CriticalActionArg3 = a.X2;
        },
        ["unique_danu"] = (card, a) =>
        {
            card.CriticalActionType = CriticalActionType.SpeedUp;
            card.CriticalActionArg1 = a.Value;
            card.CriticalActionArg2 = a.ValueOf(a.X1) + 1;
        },
        ["unique_davi_mana"] = (card, a) =>
        {
            card.CriticalActionType = CriticalActionType.ManaUpIfPoisonMob;
            card.CriticalActionArg1 = (a.Value + 5000) / 10000;
        },
        ["rune_sp_burst_rate_on_crit"] = (card, a) =>
        {
            card.CriticalActionSubType = CriticalActionType.RuneSpeedUp;
            card.CriticalActionSubArg1 = a.Value;
            card.CriticalActionSubArg2 = a.ValueOf(a.X1);
        },

        ["rate_push"] = (card, a) =>
        {
            card.PushMobRate = a.Value;
            card.PushMobDuration = a.X1;
            card.PushDistanceMobType1 = a.X2;
            card.PushDistanceMobType2 = a.X3;
        },
    };
}
