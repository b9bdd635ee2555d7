namespace Vorn.Tiel.Host.ConstTable;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>A unit's life on its cell: how it arrives, what it grows into, its work and its end.</summary>
internal static class SummonKeywords
{
    public static readonly Dictionary<string, CardKeyword> All = new()
    {
        ["summon_transform"] = (card, a) =>
        {
            card.SummonActionType = SummonActionType.Transform;
            card.SummonActionArg1 = a.Value;
            card.SummonActionArg2 = a.X1;
            card.SummonActionArg3 = a.X2;
        },
        ["summon_transform_2"] = (card, a) =>
        {
            card.SummonActionType = SummonActionType.Transform;
            card.SummonActionArg4 = a.Value;
            card.SummonActionArg5 = a.X1;
            card.SummonActionArg6 = a.X2;
        },
        ["rune_sp_summon_transform_rate"] = (card, a) => card.SummonTransformRuneBpCardId = a.X1,
        ["summon_dispell_near"] = (card, _) =>
            card.OnArrived = static unit =>
            {
                foreach (var cell in BoardData.Neighbours(unit.CellIndex))
                {
                    if (unit.Upper.GetCells(cell) is { } neighbour && neighbour.IdCard != unit.IdCard)
                        neighbour.ClearDebuffState();
                }
            },

        ["unique_moa"] = (card, a) => GrowUp(card, a, GrowUpType.Normal),
        ["unique_liron"] = (card, a) => GrowUp(card, a, GrowUpType.RandomButNotSameStar),
        ["unique_daron"] = (card, a) => GrowUp(card, a, GrowUpType.RandomGrowOrDecay),
        ["unique_charonn"] = (card, a) =>
        {
            GrowUp(card, a, GrowUpType.RandomSameStar);
            (card.GrowUpBuffType, card.GrowUpBuffValue) = a.BuffOf(a.X1);
        },
        ["unique_firon"] = (card, a) =>
        {
            GrowUp(card, a, GrowUpType.GrowSameCard);
            card.FullStarAction.ActionType = FullStarActionType.AttackOpTowerAndExpire;
            card.FullStarAction.ExpireTick = a.X1;
            card.FullStarAction.ShotTick = a.X2;
            card.FullStarAction.IdProj = a.X3;
            card.FullStarAction.ProjDelay = 2000;
        },
        ["unique_rita"] = (card, a) =>
        {
            GrowUp(card, a, GrowUpType.SameStarStone);
            card.GrowUpArg = Math.Max(0, a.ValueOf(a.X3) / 10000 - 1);
            card.SummonExtraActionType = SummonExtraActionType.RitaTargetOpUnitInstance;
            card.GrowUpGuaranteeActionType = GrowUpGuaranteeActionType.RitaTransform;
            card.GrowUpGuaranteeActionArg = a.X2;
        },
        ["unique_presenter"] = (card, a) =>
        {
            card.SummonActionType = SummonActionType.SuperCopyDecay;
            card.PrepareTime = a.Value;
            card.GrowUpGuaranteeActionType = GrowUpGuaranteeActionType.BuffOnCrossArea;
            card.GrowUpGuaranteeActionArg = a.X1;
            (card.GrowUpGuaranteeBuffType, card.GrowUpGuaranteeBuffValue) = a.BuffOf(a.X2);
        },
        ["unique_abaddon"] = (card, a) =>
        {
            card.SummonActionType = SummonActionType.Decay;
            card.PrepareTime = a.X2;
            card.DamageUpByTimeType = DamageUpByTimeType.GrowUpTime;
            card.DamageUpTimeArg = a.Value;
            card.DamageUpTimeInterval = 0;
            card.DamageUpTimeMax = a.X1;
            card.AttackTimeChangeTick = a.X1;
            card.AttackTimeChangeRate = (int)(10000.0 / (a.X4 / 10000.0 + 1.0));
        },

        ["produce_mana"] = (card, a) =>
        {
            card.JobType = JobType.ProduceMana;
            card.JobArg1 = a.Value;
        },
        ["unique_bes"] = (card, a) =>
        {
            card.JobType = JobType.CreateMob;
            card.JobArg1 = 2001; // the mob whose hit points the created one's are a share of
            card.JobArg2 = a.Value;
            card.JobArg3 = a.X1;
        },
        ["unique_venus"] = (card, a) =>
        {
            card.JobType = JobType.SummonUnit;
            card.JobMaxCount = a.Value;
            card.NotifyProjId = a.X1;
            card.ExpireActionType = ExpireActionType.SummonUnitByRune;
        },
        ["interval"] = (card, a) =>
        {
            card.JobInterval = a.Value;
            card.JobInitTick = a.X1;
        },
        ["expire_produce_mana"] = (card, a) =>
        {
            card.ExpireActionType = ExpireActionType.IncreaseMana;
            card.ExpireActionArg = a.Value;
        },
    };

    private static void GrowUp(ConstCard card, CardAttribute a, GrowUpType type)
    {
        card.SummonActionType = SummonActionType.GrowUpUnit;
        card.GrowUpType = type;
        card.PrepareTime = a.Value;
    }
}
