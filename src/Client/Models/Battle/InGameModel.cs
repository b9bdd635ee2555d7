namespace Vorn.Tiel.Model;

using System;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Entity;

/// <summary>
/// Stands between a battle and its windows. What it shows are the views' own values; the player's commands go out as streams, to which
/// the views of the player's side listen: they show what will come of it, and send it. Whether it is possible is decided here.
/// </summary>
public sealed class InGameModel(
    IPlayerCommand command,
    IWorldObserver worldObserver,
    IGameDataObserver gameDataObserver,
    WorldEntity allyWorldEntity,
    WorldEntity? enemyWorldEntity,
    IDeck allyDeck,
    IDeck? enemyDeck,
    IPlayerData allyPlayerData,
    IPlayerData? enemyPlayerData,
    BattleType battleType
) : IInGameModel, IDisposable
{
    /// <summary>Of a world that isn't there.</summary>
    private static readonly ReadOnlyReactiveProperty<int> Nothing = new ReactiveProperty<int>();

    private readonly CompositeDisposable disposable = [];
    private readonly ReactiveProperty<bool> canPlayerAction = new();
    private readonly Subject<SummonCardInfo> onSummonCardByIndex = new();
    private readonly Subject<int> eventManaObtainTxt = new();

    public Subject<Unit> OnExit { get; } = new();

    /// <summary>Places in the deck.</summary>
    public Subject<int> OnRequestPowerUp { get; } = new();

    public Subject<Unit> OnRequestSummon { get; } = new();

    public Subject<Unit> OnRequestSurrender { get; } = new();

    public Subject<Unit> OnRequestUseTowerSkill { get; } = new();

    /// <summary>Set while a tutorial wants the player to do something else.</summary>
    public bool ProhibitSummon { get; set; }

    /// <inheritdoc cref="ProhibitSummon"/>
    public bool ProhibitTowerSkill { get; set; }

    public GameMode GameMode => worldObserver.GameMode;

    public RuleType RuleType => worldObserver.RuleType;

    public IDeck AllyDeck => allyDeck;

    public IDeck? EnemyDeck => enemyDeck;

    public ReadOnlyReactiveProperty<int> Mana => allyWorldEntity.Mana.ValueAsObservable();

    public ReadOnlyReactiveProperty<int> EnemyMana => enemyWorldEntity?.Mana.ValueAsObservable() ?? Nothing;

    public ReadOnlyReactiveProperty<int> SummonCost => allyWorldEntity.SummonCost.ValueAsObservable();

    public ReadOnlyReactiveProperty<bool> IsEmptyCellExist => allyWorldEntity.BoardEntity.IsEmptyCellExist;

    public ESummonButtonState SummonState =>
        !canPlayerAction.Value ? ESummonButtonState.PlayerCannotAction
        : !IsEmptyCellExist.CurrentValue ? ESummonButtonState.InsufficientBoard
        : PlayerBoardState.CurrentValue == BoardEntity.State.SelectUnit ? ESummonButtonState.UnitSelectState
        : Mana.CurrentValue < SummonCost.CurrentValue ? ESummonButtonState.InsufficientMana
        : ESummonButtonState.CanSummon;

    public ITowerCardSlot? AllyTowerCardSlot => allyWorldEntity.TowerEntity;

    public ITowerCardSlot? EnemyTowerCardSlot => enemyWorldEntity?.TowerEntity;

    public ReadOnlyReactiveProperty<int> Wave => worldObserver.Wave;

    public ReadOnlyReactiveProperty<int> Round => worldObserver.Round;

    public bool IsBoss => worldObserver.IsBoss;

    public bool IsSuddenDeath => worldObserver.IsSuddenDeath;

    public ReadOnlyReactiveProperty<int> BossId => worldObserver.BossId;

    public ReadOnlyReactiveProperty<GameState> GameState => worldObserver.HostState;

    public IPlayerData AllyPlayerData { get; set; } = allyPlayerData;

    public IPlayerData? EnemyPlayerData { get; set; } = enemyPlayerData;

    public ReadOnlyReactiveProperty<ITowerHPModel?> AllyTowerHP => allyWorldEntity.TowerHP;

    public ReadOnlyReactiveProperty<ITowerHPModel?>? EnemyTowerHP => enemyWorldEntity?.TowerHP;

    public Observable<SummonCardInfo> OnSummonCardWithIndex => onSummonCardByIndex;

    public ReadOnlyReactiveProperty<float> RemainedSecBossAppear => gameDataObserver.RemainedSecToBossAppear;

    public ReadOnlyReactiveProperty<BoardEntity.State> PlayerBoardState => allyWorldEntity.BoardEntity.BoardState;

    public Observable<int> OnMasteryAddMana => AllyPlayerData.OnMasteryAddMana;

    public ReadOnlyReactiveProperty<bool> BossWaveCleared => worldObserver.BossWaveCleared;

    public bool IsPracticeMode => battleType == BattleType.Practice;

    public bool CanControl => battleType != BattleType.Replay;

    public BattleType BattleType => battleType;

    public int InfVictoryBoxRound => worldObserver.GetInfVictoryBoxRound();

    public ReadOnlyReactiveProperty<int> AllyDebuffFireValue => allyWorldEntity.RoadEntity.DebuffFireValue;

    public ReadOnlyReactiveProperty<int> EnemyDebuffFireValue => enemyWorldEntity?.RoadEntity.DebuffFireValue ?? Nothing;

    public ReadOnlyReactiveProperty<bool> CanPlayerAction => canPlayerAction;

    public ReactiveList<BoardLogicBuffModel> BoardLogicBuffModels { get; } = [];

    public INatalisTowerInfo? AllyNatalisTowerInfo => allyWorldEntity.TowerEntity?.Object.GetComponent<INatalisTowerInfo>();

    public INatalisTowerInfo? EnemyNatalisTowerInfo => enemyWorldEntity?.TowerEntity?.Object.GetComponent<INatalisTowerInfo>();

    public ReadOnlyReactiveProperty<int> DecisiveDebuff => allyWorldEntity.BoardEntity.DecisiveDebuff;

    public Observable<int> EventManaObtainTxt => eventManaObtainTxt;

    public void OnDataInit() =>
        allyWorldEntity.TowerEntity?.Hp.Subscribe(canPlayerAction, static (hp, can) => can.Value = hp > 0).AddTo(disposable);

    public void RequestSummon()
    {
        if (!ProhibitSummon)
            command.WhenTaken(() =>
            {
                if (SummonState == ESummonButtonState.CanSummon)
                    OnRequestSummon.OnNext(Unit.Default);
            });
    }

    public void RequestPowerUp(int slotIndex) =>
        command.WhenTaken(() =>
        {
            if (canPlayerAction.Value && allyDeck.GetCardSlot(slotIndex).CanPowerUp)
                OnRequestPowerUp.OnNext(slotIndex);
        });

    public void RequestTowerSkill()
    {
        if (!ProhibitTowerSkill)
            command.WhenTaken(() =>
            {
                if (AllyTowerCardSlot?.SkillState == TowerSkillState.Ready)
                    OnRequestUseTowerSkill.OnNext(Unit.Default);
            });
    }

    public void RequestSurrender() => command.WhenTaken(() => OnRequestSurrender.OnNext(Unit.Default));

    public void Exit() => OnExit.OnNext(Unit.Default);

    public void OnSummonCard(int cardId, UnitStateReason reason)
    {
        var index = allyDeck.FindCardSlotIndex(cardId);
        if (index >= 0)
            onSummonCardByIndex.OnNext(new SummonCardInfo(index, (int)reason));
    }

    public void ShowManaObtainTxt(int mana) => eventManaObtainTxt.OnNext(mana);

    /// <summary>Commands that come later do nothing.</summary>
    public void Dispose()
    {
        OnRequestPowerUp.OnCompleted();
        OnRequestSummon.OnCompleted();
        OnRequestSurrender.OnCompleted();
        OnRequestUseTowerSkill.OnCompleted();
        onSummonCardByIndex.OnCompleted();
        OnExit.OnCompleted();
        eventManaObtainTxt.OnCompleted();
        canPlayerAction.Dispose();
        disposable.Dispose();
    }
}
