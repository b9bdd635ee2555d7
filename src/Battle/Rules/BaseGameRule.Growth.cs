namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Units that grow up or decay. What they turn into is planned when they come, and decided anew a second before they change.
/// </summary>
public abstract partial class BaseGameRule
{
    /// <summary>What a unit does beyond its growth, once that is certain.</summary>
    private void ProcessGrowUpGuaranteeAction(int currentTick, int growUpTime, int idUser, UnitData unit)
    {
        if (unit.UnitConstCard is not { GrowUpGuaranteeActionType: GrowUpGuaranteeActionType.BuffOnCrossArea } card)
            return;

        BuffOnCrossArea(
            currentTick,
            idUser,
            growUpTime - LeaveDelay,
            unit.CellIndex,
            unit.IdCard,
            card.GrowUpGuaranteeBuffType,
            card.GrowUpGuaranteeBuffValue,
            card.GrowUpGuaranteeActionArg
        );
        unit.ActionBlockTick = unit.GetExpireTick();
    }

    /// <summary>Buffs the units in the row and the column of a cell.</summary>
    /// <param name="currentTick">The current tick.</param>
    /// <param name="idUser">Whose board it is.</param>
    /// <param name="delay">Ticks until then.</param>
    /// <param name="srcCellIndex">The cell.</param>
    /// <param name="srcIdCard">The card that gives the buff.</param>
    /// <param name="buffType">Its kind.</param>
    /// <param name="buffValue">Its value.</param>
    /// <param name="forecastTick">How long before that clients show it.</param>
    protected void BuffOnCrossArea(
        int currentTick,
        int idUser,
        int delay,
        int srcCellIndex,
        int srcIdCard,
        BuffType buffType,
        int buffValue,
        int forecastTick
    ) =>
        GameData.PushSchedule(
            currentTick + Math.Max(delay, LeaveDelay),
            GetPlayer(idUser)!.World.Board.Usn,
            ScheduleType.Board,
            new SyncData.Data.ScheduleBuffUnitOnBoard
            {
                IdUser = idUser,
                BoardAreaType = (int)BoardAreaType.CrossLineIncSelf,
                BuffType = (int)buffType,
                BuffValue = buffValue,
                SrcCellIndex = srcCellIndex,
                SrcIdCard = srcIdCard,
                ForecastTick = forecastTick,
            }
        );

    private void OnUnitNew(int idUser, UnitData unit)
    {
        if (unit.ConstCard == null || unit.UnitConstCard is not { } card)
            throw new LogicException("(Unit) Const Card 는 OnUnitNew 가 호출될때는 미리 준비되어야 함", -75138);

        var player = GetPlayer(idUser)!;
        RecordNewUnit(idUser, unit);
        switch (card.SummonActionType)
        {
            case SummonActionType.None:
            case SummonActionType.Transform:
                break;
            case SummonActionType.GrowUpUnit:
                if (UnitData.CanGrowUp(card))
                    GrowUpUnit(player, unit, card.GrowUpType);
                break;
            case SummonActionType.Decay:
                DecayUnit(player, unit);
                break;
            case SummonActionType.SuperCopyDecay:
                SuperCopyDecayUnit(unit);
                break;
            default:
                HostLogger.Log(LogLevel.Error, $"미구현 {card.SummonActionType}");
                break;
        }

        stones.ProcessSummonExtraAction(player, unit);
    }

    /// <summary>Before anything is planned for the unit, which gives another reason for what comes next.</summary>
    private void RecordNewUnit(int idUser, UnitData unit)
    {
        var record = RecordManager.Get(idUser);
        if (!unit.StateReason.IsSwitch())
            record.OnNewUnit(unit.Star);
        if (unit.StateReason == UnitStateReason.Summon)
            record.IncrExtraRecord("summon_unit_grade", unit.ConstCard!.Grade, 1);
        else if (unit.StateReason.IsTransformation(unit.StateReasonArg != unit.IdCard))
            record.IncrExtraRecord("change_wisp", 1);
    }

    private void GrowUpUnit(PlayerData player, UnitData unit, GrowUpType growUpType)
    {
        if (unit.HasNext())
            throw new LogicException("incorrect usage", -75156);

        unit.BeginChange();
        var record = unit.GetSyncData();
        if (growUpType == GrowUpType.SameStarStone && CanResetSameStarStoneResetCount(unit))
            record.SameStarStoneRebirthCnt = 0;

        var star = GetGrownStar(unit.Star, growUpType);
        var keepsProperty = growUpType is GrowUpType.GrowSameCard or GrowUpType.IncreaseStar or GrowUpType.Increase2Star;
        var uniqueProperty = keepsProperty
            ? unit.UniqueProperty
            : GameRuleHelper.GetUniqueProperty(GameData.RuleType, player.Deck, unit.IdCard, star, HostRandom);
        PlanGrowth(unit, unit.IdCard, star, uniqueProperty);

        var (buffType, buffValue, buffReason) = GetGrowUpBuff(unit);
        if (buffType != BuffType.None && buffValue > 0)
        {
            record.NextBuffType = (int)buffType;
            record.NextBuffValue = buffValue;
        }

        var reason = unit.ReplaceActionType switch
        {
            ReplaceActionType.SuperCopyDecay => UnitStateReason.ReplaceGrowUpToDeath,
            ReplaceActionType.SuperGrowUpUnitInactiveUntil => UnitStateReason.ReplaceGrowUpTo2XUp,
            ReplaceActionType.GrowUp => UnitStateReason.ReplaceGrowUp,
            _ => UnitStateReason.GrowUp,
        };
        unit.SetReason(reason, unit.IdCard, buffReason);
        unit.OnChangeSyncData();
    }

    /// <summary>The unit turns into another card with a star less; the last star ends it. A rune may turn the loss into a gain.</summary>
    private void DecayUnit(PlayerData player, UnitData unit)
    {
        if (unit.HasNext())
            throw new LogicException("incorrect usage", -75301);

        unit.BeginChange();
        var star = unit.Star - 1;
        var reasonArg = UnitStateReasonArg2.None;
        if (unit.GetRuneValue(RuneBuffKey.rune_sp_expire_star_up_rate) is > 0 and var rate && HostRandom.Next(0, 10000) < rate)
        {
            star = Math.Min(unit.Star + 1, UnitData.MaxStar);
            reasonArg = UnitStateReasonArg2.DecayExtraStarUp;
        }

        if (star == 0)
        {
            PlanGrowth(unit, 0, 0, 0);
        }
        else
        {
            var idCard = player.Deck.SelectRandomCard(HostRandom);
            PlanGrowth(unit, idCard, star, GameRuleHelper.GetUniqueProperty(GameData.RuleType, player.Deck, idCard, star, HostRandom));
            unit.Carry(unit, UnitTraits.Token | UnitTraits.AttackCount | UnitTraits.TargetUnit);
        }

        unit.SetReason(UnitStateReason.Decay, 0, reasonArg);
        unit.OnChangeSyncData();
    }

    /// <summary>A copy lasts for a while and is gone.</summary>
    private static void SuperCopyDecayUnit(UnitData unit)
    {
        if (unit.HasNext())
            throw new LogicException("incorrect usage", -75142);

        unit.BeginChange();
        PlanGrowth(unit, 0, 0, 0);
        unit.SetReason(UnitStateReason.Decay);
        unit.OnChangeSyncData();
    }

    /// <summary>What follows once the unit's time is over. Nothing stops a bomb on it.</summary>
    private static void PlanGrowth(UnitData unit, int nextIdCard, int nextStar, int uniqueProperty)
    {
        var record = unit.GetSyncData();
        var bombTick = record.NextDeathOverTimeTick;
        unit.SetNewCard(nextIdCard, nextStar, 0, uniqueProperty);
        record.NextDeathOverTimeTick = bombTick;
        unit.Carry(unit, UnitTraits.StrigoyStars);
        record.GrowUpTime = unit.UnitConstCard!.PrepareTime;
        record.ExpireTick = 0;
    }

    private int GetGrownStar(int star, GrowUpType growUpType)
    {
        var grown = growUpType switch
        {
            GrowUpType.Normal or GrowUpType.GrowSameCard or GrowUpType.IncreaseStar => star + 1,
            GrowUpType.RandomButNotSameStar => GameRuleHelper.GetLironNextStar(star, HostRandom),
            GrowUpType.RandomGrowOrDecay => GameRuleHelper.GetDaronNextStar(star, HostRandom),
            GrowUpType.RandomSameStar or GrowUpType.SameStarStone => star,
            GrowUpType.Increase2Star => star + 2,
            _ => throw new ArgumentOutOfRangeException(nameof(growUpType), growUpType, null),
        };
        return Math.Min(grown, UnitData.MaxStar);
    }

    /// <summary>The buff that the grown unit gets: its card's own, else one from a rune.</summary>
    private (BuffType BuffType, int Value, UnitStateReasonArg2 Reason) GetGrowUpBuff(UnitData unit)
    {
        var card = unit.ConstCard!;
        if (card.GrowUpBuffType != BuffType.None)
        {
            var decrease = GameRuleHelper.IsDebuff(card.GrowUpBuffType) ? unit.GetRuneValue(RuneBuffKey.rune_sp_debuff_decrease) : 0;
            return decrease == 0
                ? (card.GrowUpBuffType, card.GrowUpBuffValue, UnitStateReasonArg2.None)
                : (
                    card.GrowUpBuffType,
                    card.GrowUpBuffValue - (int)((long)card.GrowUpBuffValue * decrease / 10000),
                    UnitStateReasonArg2.GrowUpRuneDebuffDecrease
                );
        }

        if (unit.GetRuneValue(RuneBuffKey.rune_sp_grow_up_dmg_up) is > 0 and var damageUp)
            return (BuffType.BuffDmgUp, damageUp, UnitStateReasonArg2.GrowUpRuneDmgUp);
        if (unit.GetRuneValue(RuneBuffKey.rune_sp_random_dmg_up) is > 0 and var randomDamageUp && HostRandom.Next(0, 100) <= 49)
            return (BuffType.BuffDmgUp, randomDamageUp, UnitStateReasonArg2.GrowUpRuneRandomDmgUp);

        return (BuffType.None, 0, UnitStateReasonArg2.None);
    }

    /// <summary>The stone counts its rebirths from when it came. A change of stars or place is no new beginning.</summary>
    private static bool CanResetSameStarStoneResetCount(UnitData unit) =>
        unit.StateReason switch
        {
            UnitStateReason.GrowUp => unit.StateReasonArg != unit.IdCard,
            UnitStateReason.Decay or UnitStateReason.StarDownOverTime or UnitStateReason.ReplaceGrowUp => false,
            var reason => !reason.IsSwitch() && !reason.IsStarChange(),
        };

    private void OnGrowUpGuarantee(int idUser, UnitData unit, bool refineNextIdCard)
    {
        if (refineNextIdCard)
            PushSchedule(
                CurrentTick,
                new RefineNextIdCard
                {
                    IdUser = idUser,
                    CellIndex = unit.CellIndex,
                    IdCard = unit.IdCard,
                    NextStar = unit.NextStar,
                    GrowUpType = unit.UnitConstCard!.GrowUpType,
                }
            );
        ProcessGrowUpGuaranteeAction(CurrentTick, unit.GrowUpTime, idUser, unit);
        stones.Strike(GetPlayer(idUser)!, unit, unit.GrowUpTime);
    }
}
