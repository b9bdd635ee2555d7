namespace Vorn.Tiel.Tutorials;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Leads whoever has just reached the league to the ladder, and says what is different there.</summary>
public sealed class LeagueTutorialProcessor(
    ITutorialModel tutorialModel,
    TutorialUtility tutorialUtility,
    IScreenLock screenLock,
    ISeasonModel seasonModel
) : FeatureTutorialProcessor(ETutorialType.League, tutorialModel, tutorialUtility, screenLock)
{
    private const int CompleteDialogId1 = 301;
    private const int CompleteDialogId2 = 302;
    private const int CompleteDialogId3 = 303;

    /// <summary>The same for those who go on when it has ended, however it does.</summary>
    public async Task RunTutorial()
    {
        try
        {
            await Run();
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            Log.Exception(e);
        }
    }

    public Task Run() => Run(() => seasonModel.League.CurrentValue < 1 ? "[Tutorial] League 에 아직 진입하지 못함." : null, Teach);

    private async Task Teach()
    {
        await Begin(() => TutorialModel.RequestSave(ELeagueTutorialStep.Intro));
        var screen =
            TutorialUtility.ResolveOnOutGame<ITutorialHelperOutGame>()
            ?? throw new InvalidOperationException("[Tutorial] The league is taught on the main screen.");
        await PointAt(screen.ArenaButton?.Object, EArrowDirection.RightTop);
        await screen.ArenaUIShown.Until(static isShown => isShown, Ending);
        await Say(CompleteDialogId1, CompleteDialogId2, CompleteDialogId3);
        await TutorialModel.RequestSave(ELeagueTutorialStep.Complete);
    }
}
