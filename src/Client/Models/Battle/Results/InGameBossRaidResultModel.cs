namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.HostRender.Entity;

/// <summary>The end of a raid.</summary>
public interface IInGameBossRaidResultModel
{
    GameMode GameMode { get; }
    IPlayerData? AllyPlayer { get; }
    IPlayerData? CoopPlayer { get; }

    /// <summary>The item of the box, 0 for none.</summary>
    int RewardBoxId { get; }

    /// <summary>Seconds until raids bring something again; 0 if they do.</summary>
    int LeftTimeToResetLimit { get; }
    Task RequestClose(BattleType battleType);
}

/// <inheritdoc cref="IInGameBossRaidResultModel"/>
public sealed class InGameBossRaidResultModel(
    GameMode gameMode,
    IPlayerData? allyPlayer,
    IPlayerData? coopPlayer,
    int rewardBoxId,
    int leftTimeToResetLimit,
    SceneProcessor sceneProcessor,
    SceneParameterHolderModel sceneParameterHolderModel
) : InGameResultModel(sceneProcessor, sceneParameterHolderModel), IInGameBossRaidResultModel
{
    public GameMode GameMode => gameMode;

    public IPlayerData? AllyPlayer => allyPlayer;

    public IPlayerData? CoopPlayer => coopPlayer;

    public int RewardBoxId => rewardBoxId;

    public int LeftTimeToResetLimit => leftTimeToResetLimit;
}
