namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>How cards come into the cell and leave it: a pending card takes over at its tick, an expired one leaves.</summary>
public sealed partial class UnitData
{
    /// <summary>Between the end of one card and the start of the next. Clients predict at most 200 ticks ahead.</summary>
    public const int NextActiveDelay = 300;

    /// <summary>From here on a growing unit's change is certain.</summary>
    private const int GrowUpFixedTime = 1000;

    /// <summary>Strength that the unit gained by attacking: 0 to 3.</summary>
    public int Reinforce { get; private set; }

    /// <summary>The cell has neither a card nor a pending one.</summary>
    public bool IsEmpty() => IsEmpty(data, shared.Tick);

    public static bool IsEmpty(UnitSyncData? record, int tick)
    {
        if (record == null)
            return true;
        if (record.IdCard != 0 && (record.ExpireTick == 0 || record.ExpireTick >= tick))
            return false;

        return record.NextIdCard == 0 || record.NextActiveTick < 1;
    }

    public bool IsActive() => IdCard != 0 && (InactiveTick == 0 || shared.Tick < InactiveTick);

    /// <summary>A pending card is still ahead.</summary>
    public bool HasNext() => shared.Tick < data.NextActiveTick;

    /// <summary>When the pending card takes over, foreseen for a unit that is about to grow up.</summary>
    public int GetNextActiveTick()
    {
        if (GrowUpTime < 1 || data.NextActiveTick != 0 && data.NextActiveTick >= shared.Tick)
            return data.NextActiveTick;

        return GrowUpTime <= GrowUpFixedTime && data.NextStar != 0 && data.NextIdCard != 0 ? shared.Tick + GrowUpTime + NextActiveDelay : 0;
    }

    public int GetExpireTick() =>
        GrowUpTime is >= 1 and <= GrowUpFixedTime && (data.ExpireTick == 0 || data.ExpireTick < shared.Tick)
            ? shared.Tick + GrowUpTime
            : data.ExpireTick;

    public static bool CanGrowUp(UnitConstCard? card) =>
        card != null
        && (
            card.SummonActionType == SummonActionType.GrowUpUnit
                && (
                    card.ConstCard.Star < MaxStar
                    || card.GrowUpType
                        is GrowUpType.RandomButNotSameStar
                            or GrowUpType.RandomGrowOrDecay
                            or GrowUpType.RandomSameStar
                            or GrowUpType.SameStarStone
                )
            || card.ConstCard.SummonActionType is SummonActionType.Decay or SummonActionType.SuperCopyDecay
        );

    public static bool CanDecay(UnitConstCard? card) =>
        card is { SummonActionType: SummonActionType.Decay or SummonActionType.SuperCopyDecay };

    public static bool CanFullStarAction(UnitData unit, ConstCard? card) =>
        unit.Star == MaxStar && card != null && card.FullStarAction.ActionType != FullStarActionType.None;

    public void HostSetNextIdCard(int id)
    {
        if (shared.HostMode)
            NextIdCard = data.NextIdCard = id;
    }

    public void HostSetNextGrowUpSkipTime(int time)
    {
        if (shared.HostMode)
            NextGrowUpSkipTime = data.NextGrowUpSkipTime = time;
    }

    /// <summary>What has grown with the unit's age goes on growing.</summary>
    public void HostKeepCreateTick()
    {
        if (shared.HostMode)
            NextCreateTick = data.NextCreateTick = CreateTick;
    }

    /// <summary>Follows the record after a change of it.</summary>
    private void ReadNext()
    {
        ReadPlan();

        // A client ahead of the host may have left the card behind of which the record still tells.
        var applied = data.NextActiveTick >= 1 && data.NextActiveTick == ActiveTick;
        if (!applied && (IdCard != 0 || !IsDue(data.ExpireTick, shared.Tick)))
            ReadCard();
    }

    private static bool IsDue(int tick, int currentTick) => tick >= 1 && tick <= currentTick;

    /// <param name="tick">The current tick.</param>
    /// <param name="sync">The record changed outside a step; actions of a coming or leaving card are left to the step.</param>
    private void UpdateLifecycle(int tick, bool sync)
    {
        if (IsDue(NextActiveTick, tick))
        {
            // The same card again is one that was applied already and comes back with a merge.
            if (IdCard != NextIdCard || Star != NextStar)
            {
                // A copy takes the place of its unit at once.
                if (IdCard != 0 && IsDue(ExpireTick, tick))
                    Expire(sync);
                Activate(tick, sync);
            }
            else
            {
                ForgetPlan();
                ExpireTick = InactiveTick = 0;
            }
        }
        else if (IsDue(ExpireTick, tick))
        {
            if (IdCard != 0 || Star != 0)
                Expire(sync);
            else
                ExpireTick = InactiveTick = 0;
        }
        else if (!sync || shared.HostMode)
        {
            // A merge is no step: on a client, an awakening goes on in the next one, as on the host.
            UpdateAwakening(tick);
        }

        var deathTick = data.NextDeathOverTimeTick;
        if (deathTick < tick && tick < deathTick + shared.DeathOverTime)
            DeathOverTimeTick = deathTick;
        UpdateReinforce();
    }

    private void Activate(int tick, bool sync)
    {
        OnBeforeChange();
        var activeTick = Math.Max(data.NextActiveTick, NextActiveTick);
        var createTick = NextCreateTick;
        var skipTime = NextGrowUpSkipTime;
        BeginCard();
        IdCard = data.NextIdCard;
        Star = data.NextStar;
        ActiveTick = activeTick;
        CreateTick = createTick > 0 ? createTick : activeTick;
        LastAttackTick = data.NextLastFireTick;
        // A bomb that still ticks follows with every step.
        DeathOverTimeTick = 0;

        if (StateReason == UnitStateReason.GrowUp && data.NextBuffType != 0)
            AddBuffState((BuffType)data.NextBuffType, data.NextBuffValue, StateReasonArg, shared.Tick, 0, true);

        if (ReplaceActionType == ReplaceActionType.SuperGrowUpUnitInactiveUntil)
            InactiveTick = tick;
        if (shared.StarDownOverTime > 0)
            StarDownOverTimeTick = CreateTick;
        DropPassedAwakening(tick);
        if (shared.HostMode)
            Upper.GetCardEnhancements(IdCard)?.Join(this, tick);

        shared.DirtyUnit = true;
        ReportNew();
        if (!sync)
            DoActivateAction();
        if (CanGrowUp(UnitConstCard) || CanDecay(UnitConstCard))
        {
            GrowUpTime = Math.Max(GrowUpFixedTime, UnitConstCard!.PrepareTime - skipTime);
            LastGrowUpTick = ActiveTick;
        }

        LastUpdateTokenTick = ActiveTick;
        if (!sync && CanFullStarAction(this, ConstCard))
            Upper.ReportFullStarAction(this);
    }

    private void Expire(bool sync)
    {
        OnBeforeChange();
        EndCard();
        ClearStats();
        shared.DirtyUnit = true;

        if (StateReason.EndsWhatLasts(HasNext()))
        {
            ClearBuffState();
            ShieldOnceBrokenCardKey = 0;
        }

        if (!sync)
            DoDeactivateAction();
        if (IsMasked)
            Upper.ReportKeikaMaskUnitExpired(this, StateReason);
    }

    private void OnBeforeChange()
    {
        CancelAttack();
        earlierAwakeEndTick = 0;
        if (ConstCard == null)
            return;

        // The buff may be one for the other player only.
        if (ConstCard.RoadBuffActionType != RoadBuffActionType.None)
            shared.DirtyRoadBuff = true;
        if (ConstCard.BoardBuffActionType != BoardBuffActionType.None)
            shared.DirtyBoardBuff = true;
    }

    private void ReportNew()
    {
        if (IdCard == 0)
            return;

        LastJobTick = Math.Max(LastJobTick, ActiveTick);
        if (Upper.IsInitialized)
            Upper.ReportUnitNew(this, ActiveTick);
    }

    private void UpdateReinforce()
    {
        var previous = Reinforce;
        Reinforce = ConstCard switch
        {
            null or { UnitReinforceType: UnitReinforceType.None } => 0,
            { UnitReinforceType: UnitReinforceType.AttackCount } card => SnAttack >= card.UnitReinforceArg03 ? 3
            : SnAttack >= card.UnitReinforceArg02 ? 2
            : SnAttack >= card.UnitReinforceArg01 ? 1
            : 0,
            _ => throw new HostException("Not Implemented Yet.", -75030),
        };
        if (Reinforce != previous)
            shared.DirtyUnit = true;
    }
}
