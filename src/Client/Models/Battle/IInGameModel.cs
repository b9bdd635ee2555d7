namespace Vorn.Tiel.Model;

using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Entity;

/// <summary>A card of the player's deck has come onto the board.</summary>
/// <param name="Index">Its place in the deck.</param>
/// <param name="Reason">Why, as <see cref="UnitStateReason"/>.</param>
public readonly record struct SummonCardInfo(int Index, int Reason);

/// <summary>A buff that the units of one side share, as the windows show it.</summary>
public sealed class BoardLogicBuffModel(BuffType buffType, BoardLogicBuffGeneratorType generatorType, int idCard, FactionType faction)
{
    public BuffType BuffType { get; } = buffType;
    public BoardLogicBuffGeneratorType GeneratorType { get; } = generatorType;
    public int IdCard { get; } = idCard;
    public FactionType Faction { get; } = faction;
    public ReactiveProperty<int> BuffValue { get; } = new();

    /// <summary>What the buff is measured against, for the one kind that is.</summary>
    public ReactiveProperty<int> ReferenceValue { get; } = new();
    public ReactiveProperty<int> Score { get; } = new();
}

/// <summary>Wants to know the battle's first state.</summary>
public interface IInGameDataInitListener
{
    void OnDataInit(GameData gameData);
}

/// <summary>The battle as its windows see it, and the player's commands. What is asked for before the first wave waits for it.</summary>
public interface IInGameModel
{
    GameMode GameMode { get; }
    RuleType RuleType { get; }
    IDeck AllyDeck { get; }

    /// <summary>As predicted.</summary>
    ReadOnlyReactiveProperty<int> Mana { get; }
    ReadOnlyReactiveProperty<int> EnemyMana { get; }
    ReadOnlyReactiveProperty<int> SummonCost { get; }
    ReadOnlyReactiveProperty<bool> IsEmptyCellExist { get; }

    /// <summary>What keeps the player from summoning, as predicted.</summary>
    ESummonButtonState SummonState { get; }

    /// <summary>There from the moment on in which the tower is made.</summary>
    ITowerCardSlot? AllyTowerCardSlot { get; }

    /// <summary>None without an opponent.</summary>
    ITowerCardSlot? EnemyTowerCardSlot { get; }
    ReadOnlyReactiveProperty<int> Wave { get; }
    ReadOnlyReactiveProperty<int> Round { get; }
    bool IsBoss { get; }
    bool IsSuddenDeath { get; }
    ReadOnlyReactiveProperty<int> BossId { get; }
    ReadOnlyReactiveProperty<GameState> GameState { get; }
    IPlayerData AllyPlayerData { get; set; }
    IPlayerData? EnemyPlayerData { get; set; }
    IDeck? EnemyDeck { get; }
    ReadOnlyReactiveProperty<ITowerHPModel?> AllyTowerHP { get; }
    ReadOnlyReactiveProperty<ITowerHPModel?>? EnemyTowerHP { get; }
    Observable<SummonCardInfo> OnSummonCardWithIndex { get; }
    ReadOnlyReactiveProperty<float> RemainedSecBossAppear { get; }
    ReadOnlyReactiveProperty<BoardEntity.State> PlayerBoardState { get; }
    Observable<int> OnMasteryAddMana { get; }
    ReadOnlyReactiveProperty<bool> BossWaveCleared { get; }
    bool IsPracticeMode { get; }

    /// <summary>Not in a replay.</summary>
    bool CanControl { get; }
    BattleType BattleType { get; }

    /// <summary>0 outside of the endless modes.</summary>
    int InfVictoryBoxRound { get; }
    ReadOnlyReactiveProperty<int> AllyDebuffFireValue { get; }
    ReadOnlyReactiveProperty<int> EnemyDebuffFireValue { get; }

    /// <summary>Whether the player's tower stands.</summary>
    ReadOnlyReactiveProperty<bool> CanPlayerAction { get; }
    ReactiveList<BoardLogicBuffModel> BoardLogicBuffModels { get; }
    INatalisTowerInfo? AllyNatalisTowerInfo { get; }
    INatalisTowerInfo? EnemyNatalisTowerInfo { get; }
    ReadOnlyReactiveProperty<int> DecisiveDebuff { get; }
    Observable<int> EventManaObtainTxt { get; }

    /// <summary>The battle's data is connected to its views.</summary>
    void OnDataInit();

    void RequestSummon();

    void RequestPowerUp(int slotIndex);

    void RequestSurrender();

    void RequestTowerSkill();

    /// <summary>One of the player's units appears.</summary>
    void OnSummonCard(int cardId, UnitStateReason reason);

    /// <summary>Leaves the battle.</summary>
    void Exit();

    void ShowManaObtainTxt(int mana);
}
