namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Celebrates a new level of the player, and says what it opens.</summary>
[ResourceKey("Clip_User_Level_Up")]
public sealed class ClipUserLevelUpPresenter : Presenter<int>
{
    private const int UsualChallengeLevel = 6;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IGameEventLogger gameEventLogger = null!;

    [Inject]
    private readonly ILevelPassModel levelPassModel = null!;

    [Part]
    private readonly Label? levelText;

    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly SceneObject? challengeTextRoot;

    [Part]
    private readonly SceneObject? levelPassTextRoot;

    protected override void OnSetup(int level)
    {
        levelText.SetTextIfNotNull($"{level}");
        titleText?.SetText("account_level_up");
        var challengeLevel = tableFacade.GetTable<TableCommon>().GetIntValueOrDefault("challenge_req_user_level", UsualChallengeLevel);
        challengeTextRoot.SetActiveIfNotNull(level == challengeLevel);
        levelPassTextRoot.SetActiveIfNotNull((int?)levelPassModel.LevelPassStage.CurrentValue >= level);
        if (Enum.TryParse<EGameEventKey>($"LV_{level}", out var key))
            gameEventLogger.LogEvent(key);
    }
}
