namespace Vorn.Tiel.Tutorials;

using System;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>
/// A short lesson that comes when the player first meets a feature. The server knows when it has ended; it never comes again then. One that
/// was broken off begins anew the next time.
/// </summary>
public abstract class FeatureTutorialProcessor : ModelBase
{
    private readonly ETutorialType type;
    private ITutorialHelperOutGame? screen;
    private bool isRunning;

    protected FeatureTutorialProcessor(
        ETutorialType type,
        ITutorialModel tutorialModel,
        TutorialUtility tutorialUtility,
        IScreenLock screenLock
    )
    {
        (this.type, TutorialModel, TutorialUtility, ScreenLock) = (type, tutorialModel, tutorialUtility, screenLock);
        Ending = new CancellationTokenSource().CancelAndDisposeOnDispose(this).Token;
    }

    protected ITutorialModel TutorialModel { get; }

    protected TutorialUtility TutorialUtility { get; }

    /// <summary>Ends with the game.</summary>
    protected CancellationToken Ending { get; }

    private IScreenLock ScreenLock { get; }

    /// <param name="findHindrance">Says why it is too early; nothing if it isn't.</param>
    protected async Task Run(Func<string?> findHindrance, Func<Task> teach)
    {
        if (isRunning)
        {
            Log.Warning($"[Tutorial] {type} Tutorial 이 이미 돌고 있는 상태이다.");
            return;
        }

        isRunning = true;
        try
        {
            await TutorialModel.IsLoaded.Until(static isLoaded => isLoaded, Ending);
            if (TutorialModel.GetIsComplete(type))
            {
                Log.Debug($"[Tutorial] {type} Tutorial 이미 완료 함.");
            }
            else if (findHindrance() is { } hindrance)
            {
                Log.Debug(hindrance);
            }
            else
            {
                Log.Debug($"[Tutorial] {type} Tutorial 시작");
                screen = TutorialUtility.ResolveOnOutGame<ITutorialHelperOutGame>();
                await teach();
            }
        }
        finally
        {
            isRunning = false;
        }
    }

    /// <summary>Saves the first step. Until the arrow that follows, nobody can tap their way past the lesson.</summary>
    protected async Task Begin(Func<Task> save)
    {
        using var held = ScreenLock.Lock();
        await save();
        await CheckScreen();
    }

    protected async Task Say(params int[] dialogIds)
    {
        await TutorialUtility.ShowCharacterDialog(dialogIds);
        await CheckScreen();
    }

    /// <summary>Points at a part until the player has tapped it. What can't be seen is passed over: nobody could go on from there.</summary>
    protected async Task PointAt(SceneObject? target, EArrowDirection direction)
    {
        if (target is not { IsDestroyed: false, IsActive: true })
            return;

        await ScreenLock.WaitForArrowClick(target, direction).Next(Ending);
        await CheckScreen();
    }

    /// <summary>Dialogs and arrows also end with the screen that they belong to, and the lesson ends with them.</summary>
    protected async Task CheckScreen()
    {
        await Stage.Current.NextFrame().While(Ending);
        if (TutorialUtility.ResolveOnOutGame<ITutorialHelperOutGame>() != screen)
            throw new OperationCanceledException();
    }
}
