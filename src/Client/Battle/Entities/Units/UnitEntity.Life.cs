namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using R3;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Utility;

/// <content>
/// From one life to the next: the same object shows a unit, ends, and shows another of its card. It is switched on only when there
/// is something to see.
/// </content>
public partial class UnitEntity
{
    /// <summary>Whether it is taken for awakened until the host has told of it.</summary>
    private bool defaultAwaken;
    private int baseAttackCoolTime;
    private int baseJobCoolTime;

    /// <summary>The cycle that the animator knows of.</summary>
    private int currentCoolTime;

    /// <summary>The host has told of the unit: from now on it acts as its data says.</summary>
    public void OnUnitNew()
    {
        if (UnitNewReceived || Data is not { } data)
            return;

        if (data.ConstCard is not { } card)
        {
            HrLogger.w(
                $"-76334|Cont Card is null, tick:{tickObserver.Tick}, id:{data.IdCard}, Connected:{IsConnected}, json:{data.GetSyncData()}"
            );
            return;
        }

        if (card.CombineActionType == CombineActionType.CreateMob)
            this.Hear<EventCombineAction>().DisposeOnDisconnect(this);
        if (GetController<IUnitRefreshListener>() != null)
            this.Hear<HREventRefreshUnit>().DisposeOnDisconnect(this);
        this.Hear<EventFailedRemoveStar>().DisposeOnDisconnect(this);
        SetBaseCycle(data, card);
        UnitNewReceived = true;
        if (data.StateReasonArg2 == (int)UnitStateReasonArg2.Awaken)
            ChangeState(UnitState.Awaken, force: true);
        ShowNews(data);
        ShowCountdowns(data);
        onUnitNewReceived.OnNext(R3.Unit.Default);
    }

    protected override void OnConnected(UnitData data)
    {
        base.OnConnected(data);
        data.OnAim += OnAim;
        data.OnFire += OnFire;
        data.OnAttacked += OnAttacked;
        data.OnJob += OnJob;
        data.OnRefreshBuff += RaiseRefreshBuff;
        data.OnRefreshEnchant += RaiseRefreshEnchant;
        data.OnRefreshEnchantProj += RaiseRefreshEnchantProj;
        data.OnMasteryVFX += OnMasteryVFX;
        data.OnShieldOnceBrokenBuff += OnShieldOnceBrokenBuff;
        data.OnAwaken += OnAwaken;
        data.OnPassiveShield += OnPassiveShield;
        data.OnRuneShield += OnPassiveShield;
        data.OnReflectionBuff += OnReflectionBuff;
        data.OnDispell += OnDispell;
        data.OnCardSkill += OnCardSkill;
        projSystem.OnProjectileCreated.Subscribe(OnProjCreated).DisposeOnDisconnect(this);

        var record = data.GetSyncData();
        var awakeEndTick = Math.Max(record.NextAwakeEndTick, data.AwakeEndTick);
        defaultAwaken = record.NextActiveTick < awakeEndTick || record.ActiveTick < awakeEndTick;
        if (tokenController != null)
            data.OnTokenChanged += tokenController.OnTokenChanged;
    }

    protected override void OnDisconnected(UnitData data)
    {
        if (data.UnitProcessTick >= data.GetSyncData().ExpireTick)
            PlayEndVFX(data);
        if (tokenController != null)
            data.OnTokenChanged -= tokenController.OnTokenChanged;
        base.OnDisconnected(data);
        data.OnAim -= OnAim;
        data.OnFire -= OnFire;
        data.OnAttacked -= OnAttacked;
        data.OnJob -= OnJob;
        data.OnRefreshBuff -= RaiseRefreshBuff;
        data.OnRefreshEnchant -= RaiseRefreshEnchant;
        data.OnRefreshEnchantProj -= RaiseRefreshEnchantProj;
        data.OnMasteryVFX -= OnMasteryVFX;
        data.OnShieldOnceBrokenBuff -= OnShieldOnceBrokenBuff;
        data.OnAwaken -= OnAwaken;
        data.OnPassiveShield -= OnPassiveShield;
        data.OnRuneShield -= OnPassiveShield;
        data.OnReflectionBuff -= OnReflectionBuff;
        data.OnDispell -= OnDispell;
        data.OnCardSkill -= OnCardSkill;

        (Cell, UnitState, ActiveTick, CombineTarget, UnitNewReceived) = (null, UnitState.None, 0, false, false);
        (nextProjSn, reservedProjSn, firedProjSn, lastShotTick, lastShotProjSn) = (0, 0, 0, 0, 0);
        (baseAttackCoolTime, baseJobCoolTime, currentCoolTime) = (0, 0, 0);
        hpBarVisible.Value = false;
    }

    protected override void OnBegin()
    {
        base.OnBegin();
        Object.SetActive(true);
    }

    protected override void OnEnd()
    {
        base.OnEnd();
        UnitState = UnitState.None;
        lookAtController?.StopLookAt();
        (CombineDarken, IsCarried, Leap, JoinedAt, RefusedAt) = (false, false, null, 0, 0);
        Object.SetActive(false);
        endVFXPlayed = false;
    }

    /// <summary>How long the card's attacks, or its jobs, take before anything speeds them up.</summary>
    private void SetBaseCycle(UnitData data, ConstCard card)
    {
        var level = ConstTableHelper.GetStartCardLvByGrade(card.Grade);
        baseAttackCoolTime = ConstCard.GetData(data.RuleType, Id, level)?.AttackTotalTime ?? 0;
        if (baseAttackCoolTime == 0)
            baseJobCoolTime = ConstCard.GetData(data.RuleType, Id, data.Lv)?.JobInterval ?? 0;
        SetCycle(baseAttackCoolTime != 0 ? data.AttackTotalTime : data.JobInterval);
    }

    private void SetCycle(int coolTime)
    {
        var baseCoolTime = baseAttackCoolTime != 0 ? baseAttackCoolTime : baseJobCoolTime;
        if (baseCoolTime <= 0 || coolTime <= 0 || coolTime == currentCoolTime)
            return;

        currentCoolTime = coolTime;
        animatorController?.SetAttackSpeed((float)baseCoolTime / coolTime);
    }

    private void RaiseRefreshBuff(UnitData data) => refreshBuff.OnNext(data);

    private void RaiseRefreshEnchant(UnitData data) => refreshEnchant.OnNext(data);

    private void RaiseRefreshEnchantProj(UnitData data) => refreshEnchantProj.OnNext(data);
}
