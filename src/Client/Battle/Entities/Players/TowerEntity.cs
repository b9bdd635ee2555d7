namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.Utility;

/// <summary>Shows a player's tower: hit points, skill, cool-down.</summary>
public class TowerEntity : HRDataEntityBehaviour<TowerData>, ITowerCardSlot, ITowerHPModel, IHasVFXPlayer, ISelectUnitListener
{
    private readonly ReactiveProperty<int> hp = new();
    private readonly ReactiveProperty<int> immuneTick = new();
    private readonly ReactiveProperty<float> coolTime = new();
    private readonly ReactiveProperty<float> coolTimeRate = new();
    private readonly ReactiveProperty<int> inactiveSkillTickBegin = new();
    private readonly ReactiveProperty<int> inactiveSkillTickEnd = new();
    private readonly SyncValue<int> skillCost = new(HostRenderConst.SyncValueTick);
    private readonly SyncValue<int> nextSkillTick = new(HostRenderConst.SyncValueTick);
    private readonly Subject<int> onDamaged = new();
    private readonly Subject<int> onSuddenDeath = new();
    private readonly Subject<int> towerSkillCostChangeEvent = new();
    private readonly Subject<InnerEvent> onInnerEvent = new();

    /// <summary>What of the tower its own controllers react to.</summary>
    public enum InnerEvent
    {
        Skill = 0,
        Hit = 1,
        Die = 2,
    }

    public TowerData? TowerData => Data;

    /// <summary>None while disconnected.</summary>
    public ConstCard? ConstCard => Data?.ConstCard;

    public int Usn => Data?.Usn ?? 0;

    /// <summary>What units show that aim at the other tower for this one.</summary>
    public string TowerTargetVFXId { get; init; } = "";

    TowerEntity ITowerCardSlot.TowerEntity => this;

    public ReadOnlyReactiveProperty<int> Hp => hp;

    public ReadOnlyReactiveProperty<int> ImmuneTick => immuneTick;

    public ReadOnlyReactiveProperty<float> RemainedResurrectionSec => throw new NotImplementedException();

    public Observable<int> OnDamaged => onDamaged;

    public Observable<InnerEvent> OnInnerEvent => onInnerEvent;

    public int CardId => Id;

    public int Level => Data?.Lv ?? 0;

    public bool SpecialRuneEquipped => throw new NotImplementedException();

    public int Grade => ConstCard?.Grade ?? 0;

    public ReadOnlyReactiveProperty<float> CoolTime => coolTime;

    public ReadOnlyReactiveProperty<float> CoolTimeRate => coolTimeRate;

    public ReadOnlyReactiveProperty<int> TowerSkillCost => skillCost.ValueAsObservable();

    public ReadOnlyReactiveProperty<bool> FreeSkill => throw new NotImplementedException();

    public ReadOnlyReactiveProperty<int> InactiveSkillTickBegin => inactiveSkillTickBegin;

    public ReadOnlyReactiveProperty<int> InactiveSkillTickEnd => inactiveSkillTickEnd;

    public Observable<int> OnTowerSkillCoolTimeReduced => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> NextTowerSkillCostRate => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<bool> HasSummonee => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> SummoneeBuffLevel => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> CardGradeTypes => throw new NotImplementedException();

    public IBelialTowerSkill? BelialTowerSkill { get; private set; }

    public IMedbSpRuneAbility? MedbSpRuneAbility { get; private set; }

    public Vector3 FloatingUIOffset { get; } = Vector3.UnitY;

    public VFXPlayer? VFXPlayer { get; private set; }

    Observable<int> ITowerHPModel.OnSuddenDeath => onSuddenDeath;

    Observable<int> ITowerCardSlot.OnTowerSkillCostChange => towerSkillCostChangeEvent;

    protected override bool UseTimeLine => true;

    protected override bool UseSyncValue => true;

    /// <summary>Sudden death begins.</summary>
    public void OnSuddenDeath() => onSuddenDeath.OnNext(hp.Value);

    /// <summary>The next skill costs something else.</summary>
    public void OnTowerSkillCostChange(int cost) => towerSkillCostChangeEvent.OnNext(cost);

    public void OnGameEnd(RuleType ruleType, bool win) => GetController<TowerAnimatorController>()?.OnGameEnd(ruleType, win);

    public void OnSelectUnit(CellEntity cell) => throw new NotImplementedException();

    protected override void OnAwake()
    {
        base.OnAwake();
        this.AddSyncValue(skillCost);
        this.AddSyncValue(nextSkillTick);
        BelialTowerSkill = Object.GetComponent<IBelialTowerSkill>();
        MedbSpRuneAbility = Object.GetComponent<IMedbSpRuneAbility>();
        VFXPlayer = Object.GetComponentInChildren<VFXPlayer>(true);
    }

    protected override void OnConnected(TowerData data)
    {
        base.OnConnected(data);
        hp.Value = data.Hp;
        OnSynced(data, null);
        data.OnSynced += OnSynced;
    }

    protected override void OnDisconnected(TowerData data)
    {
        base.OnDisconnected(data);
        data.OnSynced -= OnSynced;
    }

    protected override void OnTick(int tick)
    {
        base.OnTick(tick);
        if (Data is not { } data)
            return;

        if (nextSkillTick.HostValue != data.SkillActiveTick)
            nextSkillTick.SetHostValue(data.SkillActiveTick);
        int left = Math.Max(0, nextSkillTick.Value - tick);
        coolTime.Value = HrUtility.GetSecondsFromTick(left);
        coolTimeRate.Value = data.CoolTime > 0 ? Math.Min(1, left / (float)data.CoolTime) : 0;
        immuneTick.Value = data.ImmuneTick;
    }

    private void OnSynced(TowerData data, TowerDiffData? diff)
    {
        int before = hp.Value;
        if (before != data.Hp)
        {
            onInnerEvent.OnNext(data.Hp < 1 ? InnerEvent.Die : InnerEvent.Hit);
            hp.Value = data.Hp;
            if (data.Hp < before)
                onDamaged.OnNext(data.Hp);
        }

        if (skillCost.HostValue != data.NextTowerSkillCost)
            skillCost.SetHostValue(data.NextTowerSkillCost);
        inactiveSkillTickBegin.Value = data.GetSyncData().InactiveSkillTickBegin;
        inactiveSkillTickEnd.Value = data.GetSyncData().InactiveSkillTickEnd;
    }
}
