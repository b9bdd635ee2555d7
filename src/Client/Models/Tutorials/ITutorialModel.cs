namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>How far the player is in the tutorials. The server keeps it.</summary>
public interface ITutorialModel
{
    /// <summary>Whether the steps are the server's.</summary>
    ReadOnlyReactiveProperty<bool> IsLoaded { get; }

    ReadOnlyReactiveProperty<EMainTutorialStep> MainTutorialStep { get; }

    ReadOnlyReactiveProperty<EMasteryTutorialStep> MasteryTutorialStep { get; }

    ReadOnlyReactiveProperty<EDorozPassTutorialStep> DorozPassTutorialStep { get; }

    ReadOnlyReactiveProperty<ECardLevelUpTutorialStep> CardLevelUpTutorialStep { get; }

    ReadOnlyReactiveProperty<ELeagueTutorialStep> LeagueTutorialStep { get; }

    /// <summary>Tells the server. The step follows when its answer has been taken over.</summary>
    /// <returns>The answer, and what the player got for the step.</returns>
    Task<(JsonData? Response, ObtainItemList? Obtained)> RequestSave(EMainTutorialStep step);

    /// <inheritdoc cref="RequestSave(EMainTutorialStep)"/>
    Task<(JsonData? Response, ObtainItemList? Obtained)> RequestSave(EMasteryTutorialStep step);

    /// <inheritdoc cref="RequestSave(EMainTutorialStep)"/>
    Task<(JsonData? Response, ObtainItemList? Obtained)> RequestSave(EDorozPassTutorialStep step);

    /// <inheritdoc cref="RequestSave(EMainTutorialStep)"/>
    Task<(JsonData? Response, ObtainItemList? Obtained)> RequestSave(ECardLevelUpTutorialStep step);

    /// <inheritdoc cref="RequestSave(EMainTutorialStep)"/>
    Task<(JsonData? Response, ObtainItemList? Obtained)> RequestSave(ELeagueTutorialStep step);

    bool GetIsComplete(ETutorialType type);

    /// <summary>The battles of the main tutorial that are done.</summary>
    ReadOnlyReactiveProperty<int> MainCombatCount { get; }

    bool SkipBattleButtonTemporary { get; set; }
}
