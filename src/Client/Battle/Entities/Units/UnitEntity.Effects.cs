namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using Google.Protobuf;
using R3;
using SkiaSharp;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <content>
/// What flashes up over a unit and what is written there. The unit that stands on a cell and the one that waits to take its place follow
/// the same data: only the one that is seen shows anything.
/// </content>
public partial class UnitEntity
{
    /// <summary>An awakening that began longer ago isn't shown any more.</summary>
    private const int AwakenNewsTick = 500;

    private static readonly SKColor RuneManaColour = new(255, 196, 77);

    private readonly ReactiveProperty<float> starDownOverTimeRatio = new();
    private readonly ReactiveProperty<bool> deathOverTime = new();
    private readonly ReactiveProperty<int> deathOverTimeCountDown = new();
    private int changeTickNextActiveTick;
    private bool endVFXPlayed;

    [Inject]
    private FloatingPresenterFactory? floatingPresenterFactory; // none in scenes without widgets

    [Inject]
    private IManaObserver manaObserver = null!;

    [Inject]
    private IGameQuery gameQuery = null!;

    [Inject]
    private IInGameModel inGameModel = null!;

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
        else if (reason == UnitStateReason.RemoveStar)
            ShowNotice<FloatingUnitSkillBreakStar>();
        else if (reason == UnitStateReason.RemoveStarX2)
            ShowNotice<FloatingUnitSkillBreakStarX2>();
        (Star, JoinedAt) = (star, 0);
        refresh.OnNext(R3.Unit.Default);
        if (IsExpire)
            UnitState = UnitState.Idle;
    }

    public override void OnMessageEvent(IMessage message)
    {
        base.OnMessageEvent(message);
        if (message is EventFailedRemoveStar failure && IsMine(failure.CellIndex, failure.IdUser))
            ShowNotice<FloatingUnitSkillBreakStarFail>();
        else if (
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

    private void ShowMana(int mana, SKColor colour) =>
        floatingPresenterFactory.ShowFloatingUI<ManaObtainPresenter, int, SKColor>(Transform, FloatingUIOffset, mana, colour, ExtraInfo);

    private void ShowNotice<T>()
        where T : Presenter<IObserver<R3.Unit>>
    {
        if (IsRunning)
            floatingPresenterFactory.ShowFloatingUI<T>(Transform, FloatingUIOffset, ExtraInfo);
    }

    private void Play(string id) => VFXPlayer?.Play(id, VFXPlayerParameter.FireForget);

    private bool IsMine(int cellIndex, int userId) => cellIndex == Cell?.CellIndex && userId == worldObserver.GetUserId(Faction);

    private string? GetStarVFXId(UnitStateReason reason) =>
        reason switch
        {
            UnitStateReason.IncreaseStarTgt or UnitStateReason.AddStar => HostRenderConst.UnitAddStarOne,
            UnitStateReason.IncreaseStarX2Tgt or UnitStateReason.AddStarX2 or UnitStateReason.ReplaceGrowUpTo2XUp =>
                HostRenderConst.UnitAddStarTwo,
            // Of falling stars, only as many are counted as the item gives out, but each brings one.
            UnitStateReason.StarUpOnCell => $"{HostRenderConst.ItemStarUpOnCellPrefix}{Math.Max(1, Data?.StateReasonArg ?? 1):00}",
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

    /// <summary>In battles that take stars and lives by time, each unit shows how long it has.</summary>
    private void ShowCountdowns(UnitData data)
    {
        if (data.StarDownOverTime > 0)
        {
            starDownOverTimeRatio.Value = 0;
            floatingPresenterFactory.ShowFloatingUI<FloatingStartDownOverTimePresenter, ReadOnlyReactiveProperty<float>>(
                Transform,
                FloatingUIOffset,
                starDownOverTimeRatio,
                this,
                ExtraInfo
            );
        }

        if (data.DeathOverTime > 0)
            deathOverTime.Subscribe(ShowDeathCountdown).DisposeOnEnd(this);
    }

    private void ShowDeathCountdown(bool isRunning)
    {
        deathOverTimeCountDown.Value = isRunning ? GetSecondsLeft(Data!) : 0;
        if (isRunning)
            floatingPresenterFactory.ShowFloatingUI<FloatingBombChallengePresenter, ReadOnlyReactiveProperty<int>>(
                Transform,
                FloatingUIOffset,
                deathOverTimeCountDown,
                this,
                ExtraInfo
            );
    }

    private void UpdateCountdowns(UnitData data)
    {
        if (data is { StarDownOverTime: > 0, StarDownOverTimeTick: > 0 })
            starDownOverTimeRatio.Value = (float)(tickObserver.Tick - data.StarDownOverTimeTick) / data.StarDownOverTime;
        if (data.DeathOverTime <= 0)
            return;

        deathOverTime.Value = data.DeathOverTimeTick > 0;
        if (deathOverTime.Value)
            deathOverTimeCountDown.Value = GetSecondsLeft(data);
    }

    private int GetSecondsLeft(UnitData data) =>
        (int)Math.Ceiling(HrUtility.GetSecondsFromTick(data.DeathOverTimeTick + data.DeathOverTime - tickObserver.Tick));

    private void OnJob(UnitData data, ConstCard constCard)
    {
        if (!UnitNewReceived)
            return;

        HrLogger.Guard(-76426, (Unit: this, data, constCard), static e => e.Unit.EarnMana(e.data, e.constCard));
        if (!data.IsAwaken(tickObserver.Tick))
            ChangeState(UnitState.Idle, force: false);
    }

    private void EarnMana(UnitData data, ConstCard constCard)
    {
        var mana = gameQuery.GetManaOnUnitJob(data);
        if (mana == 0)
            return;

        var byRune = constCard.JobType == JobType.ProduceMana && mana > data.UnitConstCard?.JobProduceMana;
        manaObserver.AddMana(mana, Faction);
        if (performanceSetting.EnableManaVfx)
            ShowMana(mana, byRune ? RuneManaColour : SKColors.White);
        else if (Faction == FactionType.Ally)
            inGameModel.ShowManaObtainTxt(mana);
    }

    private void OnAttacked(UnitData data, ConstProjectile constProj, int damage, bool attackResult)
    {
        if (attackResult)
            HrLogger.Guard(-76425, (Unit: this, constProj), static e => e.Unit.OnBuffAttacked(e.constProj.BuffType, e.constProj.BuffValue));
    }

    private void OnReflectionBuff(UnitData data, BuffType buffType, int buffValue, int durationTick, bool result)
    {
        if (result)
            HrLogger.Guard(-76434, (Unit: this, buffType, buffValue), static e => e.Unit.OnBuffAttacked(e.buffType, e.buffValue));
    }

    /// <summary>Some buffs say in words what they do.</summary>
    private void OnBuffAttacked(BuffType buffType, int buffValue)
    {
        if (IsRunning && InGameContentsConst.GetBuffSID(buffType) is { Length: > 0 } sid)
            floatingPresenterFactory.ShowFloatingUI<BuffPresenter, string, int, BuffContentPresentType>(
                Transform,
                FloatingUIOffset,
                sid,
                buffValue / 100,
                InGameContentsConst.GetBuffPresentType(buffType),
                ExtraInfo
            );
    }

    private void OnMasteryVFX(MasteryBuffKey masteryBuffKey, int value)
    {
        if (IsRunning && masteryBuffKey is (MasteryBuffKey.rate_add_mana_on_combine or MasteryBuffKey.add_n_mana_on_combine))
            HrLogger.Guard(-76430, (Unit: this, value), static e => e.Unit.ShowMana(e.value, SKColors.White));
    }

    private void OnShieldOnceBrokenBuff(UnitData data, BuffType buffType) =>
        HrLogger.Guard(-76431, this, static unit => unit.Hold(HostRenderConst.ShieldOnceBrokenVFX));

    private void OnPassiveShield(UnitData data)
    {
        if (IsRunning)
            HrLogger.Guard(-76433, this, static unit => unit.Play(HostRenderConst.PassiveShieldVFX));
    }

    private void OnDispell(UnitData data) => Hold(HostRenderConst.DispellVFX);

    private void Hold(string id)
    {
        if (IsRunning)
            VFXPlayer?.Play(id, VFXPlayerParameter.Empty);
    }

    private void OnAwaken(UnitData data, int awakeStartTick, int awakeEndTick)
    {
        if (IsRunning)
            HrLogger.Guard(-76432, (Unit: this, awakeStartTick, awakeEndTick), static e => e.Unit.Awaken(e.awakeStartTick, e.awakeEndTick));
    }

    private void Awaken(int startTick, int endTick)
    {
        awakenController?.OnAwaken(startTick, endTick);
        if (tickObserver.Tick - startTick < AwakenNewsTick)
            ChangeState(UnitState.Awaken, force: true);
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
}
