namespace Vorn.Tiel.Tutorials;

using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Explains the season's pass, and lets the player take its first reward if there is one.</summary>
public sealed class DorozPassTutorialProcessor(ITutorialModel tutorialModel, TutorialUtility tutorialUtility, IScreenLock screenLock)
    : FeatureTutorialProcessor(ETutorialType.DorozPass, tutorialModel, tutorialUtility, screenLock)
{
    private const int IntroDialogId = 201;
    private const int CompleteDialogId1 = 202;
    private const int CompleteDialogId2 = 203;

    public Task Run(IDorozPassTutorialHelper road) => Run(static () => null, () => Teach(road));

    private async Task Teach(IDorozPassTutorialHelper road)
    {
        await TutorialUtility.LockForSecond(0.5f, Ending);
        await Say(IntroDialogId);
        await TutorialModel.RequestSave(EDorozPassTutorialStep.Intro);
        await road.CompleteSetupList.Until(static isComplete => isComplete, Ending);
        if (await road.FindFirstRewardButton() is { } reward)
        {
            var received = road.OnCompleteReceiveReward.Next(Ending);
            await PointAt(reward, EArrowDirection.RightTop);
            await received;
        }
        else
        {
            Log.Debug("[Tutorial] not exist reward receive");
        }

        await TutorialModel.RequestSave(EDorozPassTutorialStep.Complete);
        await Say(CompleteDialogId1, CompleteDialogId2);
    }
}
