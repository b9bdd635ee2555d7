namespace Vorn.Tiel.Tutorials;

using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Lets the player spend their first point on a mastery.</summary>
public sealed class MasteryTutorialProcessor(
    ITutorialModel tutorialModel,
    TutorialUtility tutorialUtility,
    IScreenLock screenLock,
    IUserInfo userInfo
) : FeatureTutorialProcessor(ETutorialType.Mastery, tutorialModel, tutorialUtility, screenLock)
{
    private const int FirstLevelWithPoint = 2;
    private const int IntroDialogId = 101;
    private const int CompleteDialogId1 = 102;
    private const int CompleteDialogId2 = 103;
    private const int CompleteDialogId3 = 104;

    /// <param name="masteryPresenter">The window. The lesson ends when the player closes it.</param>
    /// <param name="firstSlot">What spends a point.</param>
    public Task Run(PresenterBase masteryPresenter, SceneObject firstSlot) =>
        Run(
            () => userInfo.Level.CurrentValue < FirstLevelWithPoint ? "[Tutorial] Mastery Tutorial - 레벨이 아직 2 미만임" : null,
            () => Teach(masteryPresenter, firstSlot)
        );

    private async Task Teach(PresenterBase masteryPresenter, SceneObject firstSlot)
    {
        await TutorialUtility.LockForSecond(0.5f, Ending);
        if (TutorialModel.MasteryTutorialStep.CurrentValue != EMasteryTutorialStep.SelectSlot) // otherwise the game was closed after it
            await SpendPoint(firstSlot);
        await Say(CompleteDialogId1, CompleteDialogId2, CompleteDialogId3);
        await masteryPresenter.OnHideAsObservable().Next(Ending);
        await TutorialModel.RequestSave(EMasteryTutorialStep.Complete);
    }

    private async Task SpendPoint(SceneObject firstSlot)
    {
        await Say(IntroDialogId);
        await TutorialModel.RequestSave(EMasteryTutorialStep.Intro);
        await PointAt(firstSlot, EArrowDirection.RightTop);
        await TutorialUtility.LockForSecond(1, Ending);
        await TutorialModel.RequestSave(EMasteryTutorialStep.SelectSlot);
    }
}
