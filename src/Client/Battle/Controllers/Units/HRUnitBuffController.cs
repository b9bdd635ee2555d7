namespace Vorn.Tiel.HostRender.Controller;

using global::System.Collections.Generic;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>
/// Shows what lies on a unit: the effects of its buffs, the freeze with the time that is left of it, a curse, and that it aims at the
/// tower. All of it is looked at anew only when something has changed.
/// </summary>
public class HRUnitBuffController : HRController, IBuffChecker
{
    /// <summary>A widget over the unit says how much it is.</summary>
    public const BuffType AddedDamage = BuffType.BuffDmgAdd;

    private const int HourGlassCardId = 4009;

    private readonly ReactiveProperty<bool> curse = new();
    private readonly ReactiveProperty<float> freezeRate = new();
    private readonly ReactiveProperty<float> hourGrassFreezeRate = new();
    private readonly ReactiveProperty<bool> towerTarget = new();
    private readonly ReactiveProperty<int> addedDamage = new();
    private bool dirtyBuff;
    private bool dirtyProjBuff;
    private StateLocalData? latestFreeze;
    private StateLocalData? latestHourGrassFreeze;
    private UnitAnimatorController? animatorController;

    [Inject]
    private IWorldObserver worldObserver = null!;

    [Inject]
    private FloatingPresenterFactory? floatingPresenterFactory; // none in scenes without widgets

    /// <summary>They lie on the unit's shots, and a widget over it says so.</summary>
    public static IReadOnlyList<BuffType> Curses { get; } = [BuffType.CurseHeal, BuffType.CurseBerserk];

    /// <summary>Whether the unit is there to stay: not before it has arrived.</summary>
    public bool IsValid { get; private set; }

    protected VFXStatePlayer? VFXStatePlayer { get; private set; }

    protected VFXPlayer? VFXPlayer { get; private set; }

    protected UnitEntity Unit => GetEntity<UnitEntity>()!;

    public void Activate() => IsValid = true;

    public virtual bool CheckBuff(BuffType buffType) => Unit.CheckBuff(buffType, 0);

    public bool CheckProjBuff(BuffType buffType) => Unit.CheckProjBuff(buffType);

    public override void OnAwake()
    {
        base.OnAwake();
        VFXStatePlayer = Object.GetComponent<VFXStatePlayer>();
        VFXPlayer = Object.GetComponentInChildren<VFXPlayer>(true);
        animatorController = Object.GetComponent<UnitAnimatorController>();
        towerTarget.Subscribe(ShowTowerTarget).DisposeOnDestroy(this);
        curse.Where(static isOn => isOn).Subscribe(_ => ShowCurse()).DisposeOnDestroy(this);
        addedDamage
            .Select(static damage => damage > 0)
            .DistinctUntilChanged()
            .Where(static isOn => isOn)
            .Subscribe(_ => ShowAddedDamage())
            .DisposeOnDestroy(this);
    }

    public override void Begin()
    {
        base.Begin();
        Unit.OnRefreshBuff.Subscribe(_ => dirtyBuff = true).DisposeOnEnd(this);
        Unit.OnRefreshEnchant.Subscribe(_ => dirtyBuff = true).DisposeOnEnd(this);
        Unit.RefreshEnchantProj.Subscribe(_ => dirtyProjBuff = true).DisposeOnEnd(this);
        (dirtyBuff, dirtyProjBuff) = (true, true);
        towerTarget.Value = Unit.UnitData?.TargetTower ?? false;
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        var data = Unit.UnitData;
        if (!IsValid || data?.GetNextActiveTick() > tick)
            return;

        if (dirtyBuff)
        {
            UpdateBuff();
            addedDamage.Value = Unit.BuffValue(AddedDamage);
            UpdateFreeze();
            UpdateHourGlass();
            dirtyBuff = false;
        }

        if (dirtyProjBuff)
        {
            VFXStatePlayer?.OnUpdateStateProj(this);
            curse.Value = CheckProjBuff(Curses[0]) || CheckProjBuff(Curses[1]);
            dirtyProjBuff = false;
        }

        if (GetRate(latestFreeze, tick) is { } rate)
        {
            freezeRate.Value = rate;
            UpdateFreeze();
        }

        if (GetRate(latestHourGrassFreeze, tick) is { } hourGlassRate)
        {
            hourGrassFreezeRate.Value = hourGlassRate;
            UpdateHourGlass();
        }

        towerTarget.Value = data?.TargetTower ?? false;
    }

    public override void End()
    {
        base.End();
        IsValid = false;
        (towerTarget.Value, curse.Value, addedDamage.Value) = (false, false, 0);
        (latestFreeze, latestHourGrassFreeze) = (null, null);
        if (animatorController != null)
            animatorController.Frozen = false;
    }

    protected virtual void UpdateBuff() => VFXStatePlayer?.OnUpdateState(this);

    /// <summary>How much of a state's time is over; none once it has expired.</summary>
    private static float? GetRate(StateLocalData? state, int tick) =>
        state is { } lasting && lasting.ExpireTick >= tick
            ? (tick - lasting.ActiveTick) / (float)(lasting.ExpireTick - lasting.ActiveTick)
            : null;

    private void UpdateFreeze()
    {
        if (animatorController != null)
            animatorController.Frozen = Unit.CheckBuff(BuffType.Freeze, 0);
        var latest = Unit.FindLatestStateLocalData(BuffType.Freeze);
        if (latest is { ExpireTick: int.MaxValue } or { IdCard: HourGlassCardId })
            latest = null;
        if (latest == latestFreeze)
            return;

        // 1 ends the countdown that is shown
        (freezeRate.Value, latestFreeze) = (1, latest);
        if (latest != null)
            ShowCountdown<UnitChangeTimePresenter>(freezeRate);
    }

    private void UpdateHourGlass()
    {
        var latest = Unit.UnitData?.GetLocalStateByBuffKey(StateLocalData.ToBuffKey(BuffType.Freeze, HourGlassCardId));
        if (latest == latestHourGrassFreeze)
            return;

        (hourGrassFreezeRate.Value, latestHourGrassFreeze) = (1, latest);
        if (latest != null)
            ShowCountdown<HourGrassUnitChangeTimePresenter>(hourGrassFreezeRate);
    }

    private void ShowCountdown<T>(ReactiveProperty<float> rate)
        where T : UnitChangeTimePresenter
    {
        rate.Value = 0;
        floatingPresenterFactory.ShowFloatingUI<T, ReadOnlyReactiveProperty<float>, ReadOnlyReactiveProperty<bool>?>(
            Unit.Transform,
            Unit.FloatingUIOffset,
            rate,
            null,
            Unit,
            Unit.ExtraInfo
        );
    }

    private void ShowCurse() =>
        floatingPresenterFactory.ShowFloatingUI<FloatingDebuffCatPresenter, ReadOnlyReactiveProperty<bool>>(
            Unit.Transform,
            Unit.FloatingUIOffset,
            curse,
            FXExtraInfo.None
        );

    private void ShowAddedDamage() =>
        floatingPresenterFactory.ShowFloatingUI<FloatingDmgAddPresenter, ReadOnlyReactiveProperty<int>>(
            Unit.Transform,
            Unit.FloatingUIOffset,
            addedDamage,
            Unit,
            Unit.ExtraInfo
        );

    private void ShowTowerTarget(bool isTarget)
    {
        if (
            GetEntity<UnitEntity>() is not { Data: not null } unit
            || worldObserver.GetTower(unit.Faction)?.TowerTargetVFXId is not { Length: > 0 } id
        )
            return;

        if (isTarget)
            VFXPlayer?.Play(id, VFXPlayerParameter.Empty);
        else
            VFXPlayer?.Stop(id);
    }
}
