namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>What the rule's delayed actions do once their time has come.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>Puts a card on a cell that the rules chose. The cell must be empty.</summary>
    public void SummonCardByCard(PlayerData player, int cellIndex, int idCard, int star, int activeTick, int summonerCardId)
    {
        var unit = player.World.Board.GetCells(cellIndex)!;
        unit.BeginChange();
        SetNewCard(player, unit, idCard, star, activeTick);
        unit.SetReason(UnitStateReason.SummonByCard, summonerCardId);
        unit.OnChangeSyncData();
    }

    /// <summary>A unit that burnt to the end loses a star.</summary>
    internal void BurnStarDown(ScheduleDebuffFireStarDown fire)
    {
        var player = GetPlayer(fire.IdUser)!;
        var unit = player.World.Board.GetCells(fire.CellIndex)!;
        if (TryToUnitStarDown(unit, LeaveDelay, 1, UnitStateReason.None))
            UnitExpireActionOnDecreaseStar(player, unit, CurrentTick + fire.ExpireDelay, GetLostStars(unit));
    }

    /// <summary>
    /// Units that a merge calls. A cell is kept for them as soon as the merged units leave theirs: a full board has no other, and a quick
    /// summon would take it.
    /// </summary>
    /// <param name="player">Whose units were merged.</param>
    /// <param name="activeTick">When the first one comes.</param>
    /// <param name="count">How many, if there is room.</param>
    /// <param name="star">Their stars.</param>
    /// <param name="summonerIdCard">The card that calls them.</param>
    /// <param name="summoneeIdCard">Their card; 0 for any of the deck.</param>
    /// <param name="buff">What they bring along.</param>
    internal void CallUnits(
        PlayerData player,
        int activeTick,
        int count,
        int star,
        int summonerIdCard,
        int summoneeIdCard = 0,
        (BuffType Type, int Value, int Duration) buff = default
    )
    {
        var tick = Drag.GetLeaveTick(this, player) + GameData.StepTick;
        PushSchedule(
            tick,
            new ScheduleSummonUnit
            {
                IdUser = player.IdUser,
                Count = count,
                Star = star,
                Delay = activeTick - tick,
                SummonerIdCard = summonerIdCard,
                SummoneeIdCard = summoneeIdCard,
                BuffType = buff.Type,
                BuffValue = buff.Value,
                BuffDuration = buff.Duration,
            }
        );
    }

    /// <summary>The units become active one after the other, until the board is full.</summary>
    internal void SummonUnits(ScheduleSummonUnit summon)
    {
        var player = GameData.GetPlayer(summon.IdUser) ?? throw new LogicException("플레이어 확인 불가", -75395);
        for (var i = 0; i < summon.Count; i++)
        {
            var idCard = summon.SummoneeIdCard != 0 ? summon.SummoneeIdCard : GetRandomCard(player, summon.Star);
            var cellIndex = player.World.Board.SelectEmptyUnitIndex();
            if (cellIndex == BoardData.NoCell)
                return;

            var activeTick = CurrentTick + summon.Delay + i * GameData.StepTick;
            SummonCardByCard(player, cellIndex, idCard, summon.Star, activeTick, summon.SummonerIdCard);
            if (summon.BuffType != BuffType.None)
                SetUnitBuff(
                    player.World.Board.GetCells(cellIndex)!,
                    activeTick + GameData.StepTick,
                    idCard,
                    summon.BuffType,
                    summon.BuffValue,
                    summon.BuffDuration
                );
        }
    }

    /// <summary>Decides what a growing unit turns into, just before it does.</summary>
    internal void RefineNext(RefineNextIdCard refine)
    {
        var player = GetPlayer(refine.IdUser)!;
        var unit = player.World.Board.GetCells(refine.CellIndex)!;
        if (CurrentTick >= unit.NextActiveTick || unit.StateReason == UnitStateReason.DeathOverTime)
            return;

        switch (refine.GrowUpType)
        {
            case GrowUpType.None:
            case GrowUpType.Normal:
            case GrowUpType.RandomGrowOrDecay:
                SetNextIdCard(player, unit, GetRandomCard(player, refine.NextStar, HostRandom, unit.Usn));
                break;
            case GrowUpType.RandomButNotSameStar:
                SetNextIdCard(player, unit, GetRandomCard(player, refine.NextStar, HostRandom, unit.Usn));
                if (
                    unit.NextIdCard == unit.IdCard
                    && player.CardRunes.GetRuneValue(null, unit.IdCard, RuneBuffKey.rune_sp_grow_time_decrease, out var skipTime)
                )
                    unit.HostSetNextGrowUpSkipTime(skipTime);
                break;
            case GrowUpType.RandomSameStar:
                SetNextIdCard(player, unit, GetRandomCardExcept(player, refine.NextStar, unit.IdCard, HostRandom, unit.Usn));
                break;
            case GrowUpType.GrowSameCard:
                SetNextIdCard(player, unit, unit.NextIdCard);
                break;
            case GrowUpType.IncreaseStar:
            case GrowUpType.Increase2Star:
                unit.Carry(
                    unit,
                    UnitTraits.Awakening
                        | UnitTraits.TimeBlocks
                        | UnitTraits.JobCount
                        | UnitTraits.Token
                        | UnitTraits.AttackCount
                        | UnitTraits.TargetUnit
                        | UnitTraits.Identity
                        | UnitTraits.StrigoyStars
                );
                unit.HostKeepCreateTick();
                break;
            case GrowUpType.SameStarStone:
                SetNextIdCard(player, unit, Stones.BearAgain(unit));
                unit.ActionBlockTick = unit.ExpireTick;
                break;
        }

        unit.SaveLocalDataToSyncData();
    }

    private void SetNextIdCard(PlayerData player, UnitData unit, int idCard)
    {
        unit.HostSetNextIdCard(idCard);
        unit.NextUniqueProperty = GameRuleHelper.GetUniqueProperty(GameData.RuleType, player.Deck, idCard, unit.NextStar, HostRandom);
    }
}
