namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.HostRender.Entity;

/// <summary>The end of a battle against another player.</summary>
public interface IInGamePvpResultModel
{
    IPlayerData? AllyPlayer { get; }
    IPlayerData? EnemyPlayer { get; }
    bool Win { get; }

    /// <summary>Whether somebody gave up.</summary>
    bool Surrender { get; }
    InGameRewardInfo RewardInfo { get; }
    Task RequestClose(BattleType battleType);

    /// <summary>Whether the mode gives rewards.</summary>
    bool EnableReward { get; }
}

/// <inheritdoc cref="IInGamePvpResultModel"/>
public sealed class InGamePvpResultModel(
    RuleType ruleType,
    bool win,
    IPlayerData? allyPlayer,
    IPlayerData? enemyPlayer,
    InGameRewardInfo rewardInfo,
    bool enableReward,
    bool surrender,
    SceneProcessor sceneProcessor,
    SceneParameterHolderModel sceneParameterHolderModel
) : InGameResultModel(sceneProcessor, sceneParameterHolderModel), IInGamePvpResultModel
{
    public RuleType RuleType => ruleType;

    public IPlayerData? AllyPlayer { get; set; } = allyPlayer;

    public IPlayerData? EnemyPlayer { get; set; } = enemyPlayer;

    public bool Win { get; set; } = win;

    public bool Surrender { get; set; } = surrender;

    public InGameRewardInfo RewardInfo { get; set; } = rewardInfo;

    public bool EnableReward => enableReward;
}
