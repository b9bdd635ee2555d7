namespace Vorn.Tiel.Tutorials;

using System;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

public enum ETutorialResult
{
    Error = 0,
    IsRunning = 1,
    AlreadyComplete = 2,
    Complete = 3,
    Canceled = 4,
}

/// <param name="Exception">What went wrong, if something did.</param>
public readonly record struct TutorialResult(ETutorialResult Result, Exception? Exception = null);

/// <summary>
/// Leads new players through their first lessons, stage by stage, in and out of battles. The server knows how far they are, so whoever
/// comes back goes on from there.
/// </summary>
public sealed class MainTutorialProcessor : ModelBase
{
    private readonly TutorialServices services;
    private readonly CancellationToken ending;
    private bool isRunning;

    public MainTutorialProcessor(TutorialServices services)
    {
        this.services = services;
        ending = new CancellationTokenSource().CancelAndDisposeOnDispose(this).Token;
    }

    /// <summary>Whether the first battle waits for the player, who is led into it without a look at the main screen.</summary>
    public bool BeginsInBattle =>
        services.Model is { IsLoaded.CurrentValue: true, MainTutorialStep.CurrentValue: < EMainTutorialStep.Main1090 };

    /// <summary>Begins or goes on, unless the lessons are running or done. The login calls it for newcomers, the main screen at every entry.</summary>
    public async void RunTutorial()
    {
        if (isRunning)
        {
            Log.Debug("[Tutorial] 튜토리얼 진행중.");
            return;
        }

        isRunning = true;
        var result = await Run();
        isRunning = false;
        switch (result.Result)
        {
            case ETutorialResult.AlreadyComplete:
                Log.Debug("[Tutorial] 이미 완료 함.");
                break;
            case ETutorialResult.Complete:
                Log.Debug("[Tutorial] 튜토리얼 완료.");
                break;
            case ETutorialResult.Canceled:
                Log.Debug("[Tutorial] 캔슬 됨.");
                break;
            case ETutorialResult.Error:
                Log.Error($"[Tutorial] 튜토리얼 에러 발생.\n{result.Exception}");
                await services.Scenes.UntilChangingComplete;
                services.Scenes.ChangeScene(SceneProcessor.LoginScene, true, false).FireAndForget();
                break;
        }
    }

    /// <summary>Plays what is left of the lessons. Never fails.</summary>
    public async Task<TutorialResult> Run()
    {
        MainTutorialActionBase? stage = null;
        try
        {
            await services.Model.IsLoaded.Until(static isLoaded => isLoaded, ending);
            if (services.Model.GetIsComplete(ETutorialType.Main))
                return new TutorialResult(ETutorialResult.AlreadyComplete);

            while ((stage = GetTutorialAction(services.Model.MainTutorialStep.CurrentValue)) != null)
            {
                await stage.Run(ending);
                await Stage.Current.NextFrame().While(ending); // a stage that has to be repeated leaves the others their turn
            }

            Log.Debug("[Tutorial] Tutorial Complete.");
            return new TutorialResult(ETutorialResult.Complete);
        }
        catch (Exception e) when (e is OperationCanceledException || Stage.Current.IsQuitting) // what it works with has ended
        {
            return new TutorialResult(ETutorialResult.Canceled, e);
        }
        catch (Exception e)
        {
            var where = $"Tutorial exception - action:{stage}, lastStep:{services.Model.MainTutorialStep.CurrentValue}";
            return new TutorialResult(ETutorialResult.Error, new InvalidOperationException(where, e));
        }
    }

    /// <summary>The stage in which a player is who has come so far; none after the last.</summary>
    public MainTutorialActionBase? GetTutorialAction(EMainTutorialStep step) =>
        step switch
        {
            < EMainTutorialStep.Complete1 => new MainTutorialActionFirstBattle(services),
            < EMainTutorialStep.Complete2 => new MainTutorialActionFreeBattle(
                services,
                1,
                EMainTutorialStep.Main2010,
                EMainTutorialStep.Main2020,
                EMainTutorialStep.Main2030,
                EMainTutorialStep.Complete2
            ),
            < EMainTutorialStep.Complete5 => new MainTutorialActionVictoryBox(services),
            < EMainTutorialStep.Complete6 => new MainTutorialActionFreeBattle(
                services,
                4,
                EMainTutorialStep.Main6010,
                EMainTutorialStep.Main6020,
                EMainTutorialStep.Main6030,
                EMainTutorialStep.Complete6
            ),
            < EMainTutorialStep.CompleteAll => new MainTutorialActionFinish(services),
            _ => null,
        };

    protected override void OnDispose() => Log.Debug("[Tutorial] Processor disposed");
}
