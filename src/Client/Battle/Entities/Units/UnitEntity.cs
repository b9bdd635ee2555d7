namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>Shows a unit. Its id is its card.</summary>
public partial class UnitEntity
    : HRDataEntityBehaviour<UnitData>,
        IHasVFXPlayer,
        IUnitStarPresenterModel,
        IHasBuff,
        IFloatingUIAttachable,
        IAnchorNodeOverride
{
    private readonly Subject<R3.Unit> onAimTarget = new();
    private readonly Subject<R3.Unit> onShootTarget = new();
    private readonly Subject<R3.Unit> onUnitNewReceived = new();
    private readonly Subject<R3.Unit> refresh = new();
    private readonly Subject<UnitData> refreshBuff = new();
    private readonly Subject<UnitData> refreshEnchant = new();
    private readonly Subject<UnitData> refreshEnchantProj = new();
    private readonly ReactiveProperty<bool> hpBarVisible = new();
    private readonly ReactiveProperty<bool> combineDarken = new();
    private readonly List<IGameEndListener> gameEndListeners = [];
    private readonly int[] anchorTypeTag = new int[(int)AnchorType.Freeze + 1];

    // found on its object
    private UnitAnimatorController? animatorController;
    private UnitLookAtController? lookAtController;
    private IAttackTagOverride? atkTagOverride;
    private IAwakenController? awakenController;
    private ITokenController? tokenController;

    [Inject]
    private IWorldObserver worldObserver = null!;

    [Inject]
    private ITickObserver tickObserver = null!;

    [Inject]
    private ProjectileSystem projSystem = null!;

    [Inject]
    private PerformanceSetting performanceSetting = null!;

    public UnitData? UnitData => Data;

    public ConstCard? ConstCard => Data?.ConstCard;

    public int Usn => Data?.Usn ?? 0;

    /// <summary>The tick from which the unit that it shows acts.</summary>
    public int ActiveTick { get; set; }

    /// <summary>Whether another unit is being merged into it.</summary>
    public bool CombineTarget { get; set; }

    public CellEntity? Cell { get; private set; }

    /// <summary>As shown.</summary>
    public int Star { get; private set; }

    public UnitState UnitState { get; private set; }

    public bool IsCombine => UnitState is >= UnitState.Combine and < (UnitState)20;

    public bool IsExpire => UnitState == UnitState.Expire;

    public AttackRangeType AttackRangeType => ConstCard?.AttackRangeType ?? AttackRangeType.None;

    /// <summary>Whether the host has told of the unit since it appeared.</summary>
    public bool UnitNewReceived { get; private set; }

    public IProjectileAttribute? ProjectileAttribute { get; private set; }

    public IHasColorSet? HasColorSet { get; private set; }

    public VFXPlayer? VFXPlayer { get; private set; }

    public Observable<R3.Unit> OnAimTarget => onAimTarget;

    public Observable<R3.Unit> OnShootTarget => onShootTarget;

    public Observable<R3.Unit> OnUnitNewReceived => onUnitNewReceived;

    public Observable<R3.Unit> Refresh => refresh;

    public Observable<UnitData> OnRefreshBuff => refreshBuff;

    public Observable<UnitData> OnRefreshEnchant => refreshEnchant;

    public Observable<UnitData> RefreshEnchantProj => refreshEnchantProj;

    public IEnumerable<StateLocalData>? Buffs => Data?.GetStateEnumerable().ToArray();

    public IEnumerable<BuffType>? Enchants => Data is { } data ? GetEnchants(data) : null;

    /// <summary>Whether its stars are to be seen.</summary>
    public ReadOnlyReactiveProperty<bool> Visible => hpBarVisible;

    /// <summary>Whether it is drawn dark because another unit is picked.</summary>
    public bool CombineDarken
    {
        get => combineDarken.Value;
        set
        {
            if (combineDarken.Value == value)
                return;

            Utility.HrUtility.CombineDarken(this, value);
            combineDarken.Value = value;
        }
    }

    /// <summary>Whether it sleeps until it comes back with more stars.</summary>
    public bool IsAsleep => Data is { ReplaceActionType: ReplaceActionType.SuperGrowUpUnitInactiveUntil, Star: < UnitData.MaxStar };

    /// <summary>Whether the player drags it, so that only its shade stays on its cell.</summary>
    public bool IsCarried { get; set; }

    ReadOnlyReactiveProperty<bool> IUnitStarPresenterModel.CombineDarken => combineDarken;

    protected override bool UseTimeLine => true;

    public void Setup(CellEntity cellEntity, int cardId, int star, FactionType faction)
    {
        Setup(faction, cardId);
        (Cell, Star) = (cellEntity, star);
    }

    /// <summary>It has changed places with another unit.</summary>
    public void SwitchComplete()
    {
        refresh.OnNext(R3.Unit.Default);
        if (Data is { } data)
            refreshBuff.OnNext(data);
    }

    public void Notify(NotifyEvent notifyEvent)
    {
        foreach (var controller in Controllers)
            (controller as HRController)?.OnNotify(notifyEvent);
    }

    public void OnGameEnd(RuleType ruleType, bool win)
    {
        animatorController?.OnGameEnd(ruleType, win);
        lookAtController?.OnGameEnd(ruleType, win);
        foreach (var listener in gameEndListeners)
            listener.OnGameEnd(ruleType, win);
    }

    /// <summary>0 before the host has told of the unit.</summary>
    public int GetExpireTick() => UnitNewReceived ? Data!.GetExpireTick() : 0;

    public int GetTotalGrowUpTime() =>
        Data?.UnitConstCard is { SummonActionType: SummonActionType.GrowUpUnit } card
        && (card.ConstCard.IdCard, card.ConstCard.Star) == (Id, Star)
            ? card.PrepareTime
            : 0;

    public int GetGrowUpTime() => UnitNewReceived && Data!.GrowUpTime is not 0 and var left ? left : Data?.GetSyncData().GrowUpTime ?? 0;

    public int GetNextJobTick(int tick) => Data?.GetNextJobTick(tick) ?? 0;

    public bool IsAwaken(int tick) => Data != null && (UnitNewReceived ? Data.IsAwaken(tick) : defaultAwaken);

    /// <summary>Neighbouring cells that hold the card.</summary>
    public int GetAdjacentCount(int cardId) => Data?.Upper.GetAdjacentCount(Data.CellIndex, cardId) ?? 0;

    /// <param name="excludeCardId">A card whose buff doesn't count, or 0.</param>
    public bool CheckBuff(BuffType buffType, int excludeCardId) =>
        Data is { } data && (data.HasEnchant(buffType) || data.HasBuffType(buffType, excludeCardId));

    public bool CheckBuffKey(BuffType buffType, int cardId) => Data?.HasBuffState(StateLocalData.ToBuffKey(buffType, cardId)) == true;

    public bool CheckProjBuff(BuffType buffType) => Data?.HasEnchantProj(buffType) == true;

    public int BuffValue(BuffType buffType) => Data?.GetBuffValue(buffType) ?? 0;

    public StateLocalData? FindLatestStateLocalData(BuffType buffType) => Data?.FindLatestStateLocalData(buffType);

    /// <summary>Which of its points of a kind counts now.</summary>
    public int GetTag(AnchorType anchorType) => anchorTypeTag[(int)anchorType];

    public SceneObject? GetNode(AnchorType anchorType, int tag) => anchorType == AnchorType.BoardCell ? Cell?.ViewData.Node.Object : null;

    protected override void OnAwake()
    {
        base.OnAwake();
        animatorController = Object.GetComponent<UnitAnimatorController>();
        lookAtController = Object.GetComponent<UnitLookAtController>();
        atkTagOverride = Object.GetComponent<IAttackTagOverride>();
        awakenController = Object.GetComponent<IAwakenController>();
        tokenController = Object.GetComponent<ITokenController>();
        ProjectileAttribute = Object.GetComponent<IProjectileAttribute>();
        VFXPlayer = Object.GetComponentInChildren<VFXPlayer>(true);
        HasColorSet = Object.GetComponentInChildren<IHasColorSet>(true);
        if (Object.GetComponentInChildren<FBXEventReceiver>(true) is { } events)
        {
            events.OnShoot.Subscribe(OnAttack).DisposeOnDestroy(this);
            events.OnSetAnchorNodeTag.Subscribe(e => anchorTypeTag[(int)e.Type] = e.Tag).DisposeOnDestroy(this);
        }

        Object.GetComponents(gameEndListeners);
    }

    private static IEnumerable<BuffType> GetEnchants(UnitData data)
    {
        for (var enchants = data.GetEnchantEnumerable(); enchants.MoveNext(); )
            yield return enchants.Current.Key;
    }
}
