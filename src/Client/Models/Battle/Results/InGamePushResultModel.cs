namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using Vorn.Tiel.HostRender.Entity;

/// <summary>The end of a tug of war.</summary>
public interface IInGamePushResultModel
{
    IPlayerData? AllyPlayer { get; }
    IPlayerData? EnemyPlayer { get; }
    bool Win { get; }
    bool Surrender { get; }

    /// <summary>How much of the road the winner has won, 0 to 1.</summary>
    float WinnerPushRate { get; }
    InGameRewardInfo RewardInfo { get; }
    Task RequestClose(BattleType battleType);
}

/// <inheritdoc cref="IInGamePushResultModel"/>
public sealed class InGamePushResultModel(
    IPlayerData? allyPlayer,
    IPlayerData? enemyPlayer,
    bool win,
    bool surrender,
    float winnerPushRate,
    InGameRewardInfo rewardInfo,
    SceneProcessor sceneProcessor,
    SceneParameterHolderModel sceneParameterHolderModel
) : InGameResultModel(sceneProcessor, sceneParameterHolderModel), IInGamePushResultModel
{
    public IPlayerData? AllyPlayer => allyPlayer;

    public IPlayerData? EnemyPlayer => enemyPlayer;

    public bool Win => win;

    public bool Surrender => surrender;

    public float WinnerPushRate => winnerPushRate;

    public InGameRewardInfo RewardInfo => rewardInfo;
}
