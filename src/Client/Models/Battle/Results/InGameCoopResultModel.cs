namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.Tiel.HostRender.Entity;

/// <summary>The end of an endless battle of two partners.</summary>
public interface IInGameCoopResultModel
{
    IPlayerData? AllyPlayer { get; }
    IPlayerData? CoopPlayer { get; }
    int LastWave { get; }
    bool NewRecord { get; }
    IEnumerable<int> GetDefeatedBoss { get; }
    int DefaultRewardGold { get; }
    InGameRewardInfo InGameRewardInfo { get; }
    Task RequestClose(BattleType battleType);

    /// <summary>Whether they have come to the end of what has none.</summary>
    bool AllClear { get; }

    /// <summary>Who gets less because of it; none for nobody.</summary>
    IEnumerable<int>? AbusingUserIds { get; }
}

/// <inheritdoc cref="IInGameCoopResultModel"/>
public sealed class InGameCoopResultModel(
    IPlayerData? allyPlayer,
    IPlayerData? coopPlayer,
    int lastWave,
    bool newRecord,
    IEnumerable<int> getDefeatedBoss,
    InGameRewardInfo inGameRewardInfo,
    int defaultRewardGold,
    SceneProcessor sceneProcessor,
    SceneParameterHolderModel sceneParameterHolderModel,
    bool allClear,
    IEnumerable<int>? abusingUserIds
) : InGameResultModel(sceneProcessor, sceneParameterHolderModel), IInGameCoopResultModel
{
    public IPlayerData? AllyPlayer => allyPlayer;

    public IPlayerData? CoopPlayer => coopPlayer;

    public int LastWave => lastWave;

    public bool NewRecord => newRecord;

    public IEnumerable<int> GetDefeatedBoss => getDefeatedBoss;

    public int DefaultRewardGold => defaultRewardGold;

    public InGameRewardInfo InGameRewardInfo => inGameRewardInfo;

    public bool AllClear => allClear;

    public IEnumerable<int>? AbusingUserIds => abusingUserIds;
}
