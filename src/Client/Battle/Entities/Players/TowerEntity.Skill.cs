namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using R3;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Utility;

/// <content>The skill: what it costs and when, and the player's wish to use it.</content>
public sealed partial class TowerEntity
{
    private const int FullGauge = 9999;

    private readonly SyncValue<int> skillCost = new(HostRenderConst.SyncValueTick);
    private readonly SyncValue<int> nextSkillTick = new(HostRenderConst.SyncValueTick);
    private readonly ReactiveProperty<float> coolTime = new();
    private readonly ReactiveProperty<float> coolTimeRate = new();
    private readonly ReactiveProperty<bool> freeSkill = new();
    private readonly ReactiveProperty<bool> hasSummonee = new();
    private readonly ReactiveProperty<int> summoneeBuffLv = new();
    private readonly ReactiveProperty<int> cardGradeTypes = new();
    private readonly ReactiveProperty<int> nextTowerSkillCostRate = new();
    private readonly ReactiveProperty<int> inactiveSkillTickBegin = new();
    private readonly ReactiveProperty<int> inactiveSkillTickEnd = new();
    private readonly Subject<int> towerSkillCostChangeEvent = new();
    private readonly Subject<int> towerSkillCoolTimeReduceEvent = new();
    private int coolTimeTick = 600;

    /// <summary>Whether the player picks a unit for it.</summary>
    private bool requireSelectUnit;

    public ReadOnlyReactiveProperty<float> CoolTime => coolTime;

    public ReadOnlyReactiveProperty<float> CoolTimeRate => coolTimeRate;

    public ReadOnlyReactiveProperty<int> TowerSkillCost => skillCost.ValueAsObservable();

    public ReadOnlyReactiveProperty<bool> FreeSkill => freeSkill;

    public ReadOnlyReactiveProperty<int> InactiveSkillTickBegin => inactiveSkillTickBegin;

    public ReadOnlyReactiveProperty<int> InactiveSkillTickEnd => inactiveSkillTickEnd;

    public Observable<int> OnTowerSkillCoolTimeReduced => towerSkillCoolTimeReduceEvent;

    public ReadOnlyReactiveProperty<int> NextTowerSkillCostRate => nextTowerSkillCostRate;

    public ReadOnlyReactiveProperty<bool> HasSummonee => hasSummonee;

    public ReadOnlyReactiveProperty<int> SummoneeBuffLevel => summoneeBuffLv;

    public ReadOnlyReactiveProperty<int> CardGradeTypes => cardGradeTypes;

    public TowerSkillState SkillState =>
        hp.Value <= 0 ? TowerSkillState.Fallen
        : CardId == ConstCommon.blank_id_tower ? TowerSkillState.Empty
        : tickObserver.Tick < nextSkillTick.Value || IsSilent ? TowerSkillState.CoolTime
        : !freeSkill.Value && manaObserver.GetMana(Faction).Value < skillCost.Value ? TowerSkillState.InsufficientMana
        : worldObserver.GetBoard(Faction).BoardState.CurrentValue == BoardEntity.State.SelectUnit ? TowerSkillState.UnitSelect
        : requireSelectUnit && !worldObserver.CardActionSystem.HasUnit(MayPickEnemy) ? TowerSkillState.NoUnit
        : TowerSkillState.Ready;

    public IBelialTowerSkill? BelialTowerSkill { get; set; }

    public IMedbSpRuneAbility? MedbSpRuneAbility { get; set; }

    Observable<int> ITowerCardSlot.OnTowerSkillCostChange => towerSkillCostChangeEvent;

    /// <summary>The next skill costs something else.</summary>
    public void OnTowerSkillCostChange(int cost) => towerSkillCostChangeEvent.OnNext(cost);

    public void OnSelectUnit(CellEntity cell) => RequestUseSkill(cell.Usn);

    /// <param name="arg">The unit that was picked, or 0.</param>
    public void RequestUseSkill(int arg)
    {
        // mana may be gone by the time a unit is picked
        if (Data is not { } data || SkillState is not (TowerSkillState.Ready or TowerSkillState.UnitSelect))
            return;

        var tick = tickObserver.Tick;
        if (!freeSkill.Value)
        {
            manaObserver.AddMana(-skillCost.Value, Faction);
            skillCost.SetClientValue(data.TowerSkillCostAfterNext, tick);
        }

        command.RequestUseTowerSkill(arg);
        onInnerEvent.OnNext(InnerEvent.Skill);
        if (!freeSkill.Value)
            nextSkillTick.SetClientValue(tick + coolTimeTick, tick);
    }

    private void ConnectSkill(TowerData data)
    {
        skillCost.SetHostValue(data.NextTowerSkillCost);
        coolTimeTick = data.CoolTime;
        requireSelectUnit =
            ConstCard?.TowerSkill.TowerSkillType
                is TowerSkillType.TransformUnit
                    or TowerSkillType.KillUnit
                    or TowerSkillType.KillUnitBelial;
        if (Faction != FactionType.Ally)
            return;

        inGameModel.OnRequestUseTowerSkill.Subscribe(_ => OnTap()).DisposeOnDisconnect(this);
        this.Hear<EventTowerSkill>().DisposeOnDisconnect(this);
    }

    private void SyncSkill(TowerData data)
    {
        if (skillCost.HostValue != data.NextTowerSkillCost)
            skillCost.SetHostValue(data.NextTowerSkillCost);
        inactiveSkillTickBegin.Value = data.GetSyncData().InactiveSkillTickBegin;
        inactiveSkillTickEnd.Value = data.GetSyncData().InactiveSkillTickEnd;
    }

    private void UpdateSkill(int tick)
    {
        if (Data is not { } data)
            return;

        if (nextSkillTick.HostValue != data.SkillActiveTick)
            nextSkillTick.SetHostValue(data.SkillActiveTick);
        coolTimeTick = data.CoolTime;
        var skill = ConstCard?.TowerSkill;
        var left = Math.Max(0, nextSkillTick.Value - tick);
        var first = skill?.InitCoolTime ?? 0;
        coolTime.Value = HrUtility.GetSecondsFromTick(left);
        coolTimeRate.Value =
            left == 0 ? 0
            : tick < first ? (first - tick) / (float)first
            : left / (float)Math.Max(1, coolTimeTick);

        nextTowerSkillCostRate.Value = data.GetSyncData().NextTowerSkillCostRate;
        if (skill is { SummoneeCardId: > 0 })
        {
            hasSummonee.Value = true;
            summoneeBuffLv.Value = data.SummoneeBuffLevel;
        }

        if (ConstCard?.BoardPassiveBuff.BoardPassiveBuffType == BoardPassiveBuffType.CardGradeKindOnBoard)
            cardGradeTypes.Value = data.Upper.Board.CardStats.GradeKinds;
        if (skill?.TowerGaugeType.HasFlag(TowerGaugeType.FreeSkillWithRune) == true)
            freeSkill.Value = data.TowerGauge > FullGauge;
    }

    /// <summary>The player wants the skill.</summary>
    private void OnTap()
    {
        if (requireSelectUnit)
            worldObserver.CardActionSystem.WaitUnitSelect(this, MayPickEnemy, null);
        else
            RequestUseSkill(0);
    }

    private bool MayPickEnemy => ConstCard?.TowerSkill.TowerSkillType == TowerSkillType.TransformUnit;
}
