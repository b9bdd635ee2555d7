namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.Tiel.HostRender.Entity;

/// <summary>The end of a race of two partners.</summary>
public interface IInGameRaceTrackResultModel
{
    IPlayerData? AllyPlayer { get; }
    IPlayerData? CoopPlayer { get; }
    int Score { get; }
    bool IsBestScore { get; }

    /// <summary>Items that were used in the battle.</summary>
    IEnumerable<int> UsableItemIds { get; }
    Task RequestClose(BattleType battleType);
}

/// <inheritdoc cref="IInGameRaceTrackResultModel"/>
public sealed class InGameRaceTrackResultModel(
    SceneProcessor sceneProcessor,
    SceneParameterHolderModel sceneParameterHolderModel,
    IPlayerData? allyPlayer,
    IPlayerData? coopPlayer,
    int score,
    bool isBestScore,
    IEnumerable<int> usableItemIds
) : InGameResultModel(sceneProcessor, sceneParameterHolderModel), IInGameRaceTrackResultModel
{
    public IPlayerData? AllyPlayer => allyPlayer;

    public IPlayerData? CoopPlayer => coopPlayer;

    public int Score => score;

    public bool IsBestScore => isBestScore;

    public IEnumerable<int> UsableItemIds => usableItemIds;
}
