namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using Google.Protobuf;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <content>
/// What flashes up over a unit and what is written there. The unit that stands on a cell and the one that waits to take its place follow
/// the same data: only the one that is seen shows anything.
/// </content>
public partial class UnitEntity
{
    /// <summary>An awakening that began longer ago isn't shown any more.</summary>
    private const int AwakenNewsTick = 500;

    private int changeTickNextActiveTick;
    private bool endVFXPlayed;

    [Inject]
    private IManaObserver? manaObserver;

    [Inject]
    private IInGameModel? inGameModel;

    /// <param name="nextActiveTick">Changes that are told again and again name their tick, and are shown once; 0 always shows.</param>
    public void ChangeStar(int star, UnitStateReason reason, int nextActiveTick)
    {
        if (nextActiveTick != 0)
        {
            if (changeTickNextActiveTick >= nextActiveTick)
                return;

            changeTickNextActiveTick = nextActiveTick;
        }

        if (GetStarVFXId(reason) is { } id)
            Play(id);
        Star = star;
        refresh.OnNext(R3.Unit.Default);
        if (IsExpire)
            UnitState = UnitState.Idle;
    }

    public override void OnMessageEvent(IMessage message)
    {
        base.OnMessageEvent(message);
        if (
            message is EventCombineAction action
            && IsMine(action.CellIndex, action.IdUser)
            && ConstCard?.CombineAction.Projectile is { } projectile
        )
            worldObserver.UnitSkill(
                this,
                projectile.IdProj,
                action.CellExpireTick,
                action.Arg1,
                (TargetType)action.TargetType,
                action.Target,
                HrUtility.GetOpponentFaction(Faction)
            );
    }

    protected override void OnTimeLineEvent(IHREntityEvent entityEvent)
    {
        base.OnTimeLineEvent(entityEvent);
        if (entityEvent.EventType == EntityEventType.VfxHourGrassHit)
            VFXPlayer?.Play(HostRenderConst.HourGrassHitVFX, VFXPlayerParameter.Empty);
    }

    private void Play(string id) => VFXPlayer?.Play(id, VFXPlayerParameter.FireForget);

    private bool IsMine(int cellIndex, int userId) => cellIndex == Cell?.CellIndex && userId == worldObserver.GetUserId(Faction);

    private string? GetStarVFXId(UnitStateReason reason) =>
        reason switch
        {
            UnitStateReason.IncreaseStarTgt or UnitStateReason.AddStar => HostRenderConst.UnitAddStarOne,
            UnitStateReason.IncreaseStarX2Tgt or UnitStateReason.AddStarX2 or UnitStateReason.ReplaceGrowUpTo2XUp =>
                HostRenderConst.UnitAddStarTwo,
            UnitStateReason.StarUpOnCell => $"{HostRenderConst.ItemStarUpOnCellPrefix}{Data?.StateReasonArg ?? 0:00}",
            UnitStateReason.IncreaseStarTeddyTgtX1 => HostRenderConst.TeddyCombineStarUpX1Vfx,
            UnitStateReason.IncreaseStarTeddyTgtX2 => HostRenderConst.TeddyCombineStarUpX2Vfx,
            UnitStateReason.DecreaseStarTeddyTgtX1 => HostRenderConst.TeddyCombineStarDownX1Vfx,
            UnitStateReason.DecreaseStarTeddyTgtX2 => HostRenderConst.TeddyCombineStarDownX2Vfx,
            UnitStateReason.IncreaseStarAria => HostRenderConst.IncreaseStarAriaVfx,
            UnitStateReason.DecreaseStarAria => HostRenderConst.DecreaseStarAriaVfx,
            _ => null,
        };

    /// <summary>Effects of how the unit came about.</summary>
    private void ShowNews(UnitData data)
    {
        switch ((UnitStateReasonArg2)data.StateReasonArg2)
        {
            case UnitStateReasonArg2.CombineMeanExtraStarUp or UnitStateReasonArg2.DecayExtraStarUp:
                Play(HostRenderConst.ExtraStarUp);
                break;
            case UnitStateReasonArg2.GrowUpRuneRandomDmgUp:
                Play(HostRenderConst.RandomDmgUp);
                break;
            case UnitStateReasonArg2.RuneSpCardStarUp:
                Play(HostRenderConst.UnitAddStarOne);
                break;
        }
    }

    private void UpdateCountdowns(UnitData data) { }

    private void OnJob(UnitData data, ConstCard constCard)
    {
        if (!UnitNewReceived)
            return;

        Guard(-76426, () => EarnMana(data, constCard));
        if (!data.IsAwaken(tickObserver.Tick))
            ChangeState(UnitState.Idle, force: false);
    }

    private void EarnMana(UnitData data, ConstCard constCard)
    {
        int mana = 0;
        if (constCard.JobType == JobType.ProduceMana)
        {
            mana = data.UnitConstCard?.JobProduceMana ?? 0;
            if (data.GetRuneValue(RuneBuffKey.rune_sp_interval_mana_add) is > 0 and var added && data.SuccessJobCount < data.Star)
                mana += added;
        }
        else if (constCard.JobType == JobType.CreateMob)
        {
            mana = data.GetRuneValue(RuneBuffKey.rune_sp_add_mana_on_create_mob);
        }

        if (mana == 0)
            return;

        manaObserver?.AddMana(mana, Faction);
        if (Faction == FactionType.Ally)
            inGameModel?.ShowManaObtainTxt(mana);
    }

    private void OnAttacked(UnitData data, ConstProjectile constProj, int damage, bool attackResult) { }

    private void OnReflectionBuff(UnitData data, BuffType buffType, int buffValue, int durationTick, bool result) { }

    private void OnMasteryVFX(MasteryBuffKey masteryBuffKey, int value) { }

    private void OnShieldOnceBrokenBuff(UnitData data, BuffType buffType) => Hold(HostRenderConst.ShieldOnceBrokenVFX);

    private void OnPassiveShield(UnitData data)
    {
        if (IsRunning)
            Play(HostRenderConst.PassiveShieldVFX);
    }

    private void OnDispell(UnitData data) => Hold(HostRenderConst.DispellVFX);

    private void Hold(string id)
    {
        if (IsRunning)
            VFXPlayer?.Play(id, VFXPlayerParameter.Empty);
    }

    private void OnAwaken(UnitData data, int awakeStartTick, int awakeEndTick)
    {
        if (!IsRunning)
            return;

        Guard(
            -76432,
            () =>
            {
                awakenController?.OnAwaken(awakeStartTick, awakeEndTick);
                if (tickObserver.Tick - awakeStartTick < AwakenNewsTick)
                    ChangeState(UnitState.Awaken, force: true);
            }
        );
    }

    private void OnCardSkill(UnitData data)
    {
        if (IsRunning)
            ChangeState(UnitState.CardSkill, force: true);
    }

    /// <summary>Plays the effect of an end by countdown, once, and tells the controllers, always.</summary>
    private void PlayEndVFX(UnitData data)
    {
        if (!endVFXPlayed)
        {
            endVFXPlayed = true;
            if (data.StateReason == UnitStateReason.DeathOverTime)
                Play(HostRenderConst.DeathExplosion);
            else if (data.StateReason == UnitStateReason.StarDownOverTime)
                Play(HostRenderConst.DayFlyExplosion);
        }

        foreach (var controller in Controllers)
            controller.OnPlayEndVFX();
    }

    private static void Guard(int code, Action show)
    {
        try
        {
            show();
        }
        catch (Exception e)
        {
            HrLogger.e($"{code}|{e}");
        }
    }
}
