namespace Vorn.Tiel.Tutorials;

using System;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>
/// A new player's first battle, taken apart into eight lessons. Whoever leaves it in between plays it again from its beginning, and so does
/// whoever loses before the last lesson; a defeat after that is forgiven.
/// </summary>
public sealed class MainTutorialActionFirstBattle(TutorialServices services) : MainTutorialActionBase(services)
{
    private const int DialogId12 = 12;
    private const int DialogId13 = 13;

    public override async Task Run(CancellationToken token)
    {
        Log.Debug("[Tutorial] Run TutorialAction1");
        await Services.Scenes.UntilChangingComplete;
        if (Step >= EMainTutorialStep.Main1090)
        {
            await Save(EMainTutorialStep.Complete1);
            return;
        }

        var result = CreateTutorialBattleModifier(EMainTutorialStep.Main1090);
        await StartBattle(Services.Config.GetBotProperties(0), Services.Config.FirstBattleWaveSet, result, token);
        var hasLearnt = await Teach(token);
        await UntilBattleEnds(token);
        await UntilResult(result, token);
        await LeaveBattle(token);
        using (await Arrive(token))
        {
            if (!hasLearnt && !result.Win)
                return;

            await Save(EMainTutorialStep.Complete1);
            await Utility.WaitForSecond(0.5f, token);
        }

        await UntilResultIsShown(token);
        await Utility.ShowCharacterDialog(DialogId12, DialogId13);
        if (Utility.ResolveOnOutGame<ITutorialHelperOutGame>()?.CombatButtonTarget is { } target)
        {
            target.SetActive(false);
            target.SetActive(true); // its movement begins anew
        }

        Services.EventLogger?.LogEvent(EGameEventKey.TUTO_1_END);
    }

    /// <returns>Whether the battle has lasted until the end of the lessons.</returns>
    private async Task<bool> Teach(CancellationToken token)
    {
        using var lessons = CancellationTokenSource.CreateLinkedTokenSource(token);
        var end = UntilBattleEnds(lessons.Token);
        var teaching = new FirstBattleLessons(Services).Play(lessons.Token);
        await Task.WhenAny(teaching, end);
        lessons.Cancel();
        try
        {
            await teaching;
            return true;
        }
        catch (OperationCanceledException) when (!token.IsCancellationRequested)
        {
            return false;
        }
    }

    /// <summary>The only way leads home, so the arrow shows it.</summary>
    private async Task LeaveBattle(CancellationToken token)
    {
        if (Utility.ResolveOnInGame<ITutorialHelperInGame>() is { } screen)
            try
            {
                var confirm = await screen.ResultConfirmButton.Until(static button => button.IsAlive(), token);
                if (confirm!.GetComponent<Button>() is not { } button || !await Utility.Celebrate(button, token))
                    await ArrowTap(confirm, token);
            }
            catch (OperationCanceledException) when (!token.IsCancellationRequested)
            {
                // The battle is gone without a result.
            }
    }
}
