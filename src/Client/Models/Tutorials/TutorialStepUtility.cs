namespace Vorn.Tiel.Model;

using R3;

/// <summary>How far new players are with their first lessons. A game without lessons has only players who are through.</summary>
public static class TutorialStepUtility
{
    /// <summary>The battles of the first lessons.</summary>
    public const int MaxBattleCount = 3;

    public static bool IsComplete(EMainTutorialStep step) => step == EMainTutorialStep.CompleteAll;

    public static bool IsComplete(EMasteryTutorialStep step) => step == EMasteryTutorialStep.Complete;

    public static bool IsComplete(EDorozPassTutorialStep step) => step == EDorozPassTutorialStep.Complete;

    public static bool IsComplete(ECardLevelUpTutorialStep step) => step == ECardLevelUpTutorialStep.Complete;

    public static bool IsComplete(ELeagueTutorialStep step) => step == ELeagueTutorialStep.Complete;

    /// <summary>The battles that lie behind the player.</summary>
    public static int GetMainTutorialStepToBattleCount(EMainTutorialStep step) =>
        step switch
        {
            < EMainTutorialStep.Complete1 => 0,
            < EMainTutorialStep.Complete2 => 1,
            < EMainTutorialStep.Complete6 => 2,
            _ => MaxBattleCount,
        };

    public static bool IsMainComplete(this ITutorialModel? tutorialModel) => tutorialModel?.GetIsComplete(ETutorialType.Main) ?? true;

    public static Observable<bool> ObserveMainComplete(this ITutorialModel? tutorialModel) =>
        tutorialModel?.MainTutorialStep.Select(IsComplete) ?? Observable.Return(true);
}
