namespace Vorn.Tiel.Tutorials;

using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Asks the player for their name and hands over what the first lessons bring.</summary>
public sealed class MainTutorialActionFinish(TutorialServices services) : MainTutorialActionBase(services)
{
    private const int DialogId1 = 14;

    public override async Task Run(CancellationToken token)
    {
        await UntilOutGame(token);
        await Utility.LockForSecond(1, token);
        if (Step < EMainTutorialStep.Main7030)
            await Reward(token);
        CalmMainScreen();
        await Save(EMainTutorialStep.Complete7);
    }

    /// <summary>Whoever has just learnt the game finds enough to do there without adverts, and without news of a race that already runs.</summary>
    private void CalmMainScreen()
    {
        Utility.ResolveOnOutGame<IInviteAdProcessor>()?.Postpone();
        Utility.ResolveOnOutGame<IEventPurchaseAdProcessor>()?.Postpone();
        Utility.ResolveOnOutGame<IShortTermRaceModel>()?.ConfirmNewRaceNotice();
    }

    private async Task Reward(CancellationToken token)
    {
        await UntilResultIsShown(token);
        await Utility.ShowCharacterDialog(DialogId1);
        await Save(EMainTutorialStep.Main7010);

        var windows = Utility.ResolveOnOutGame<RootCanvasPresenterFactory>()!;
        if (await windows.Open<WindowTutorialInputNickPresenter>(static w => w.Show()) is { } naming)
        {
            await Save(EMainTutorialStep.Main7020);
            await UntilHidden(naming, token);
        }

        Services.EventLogger?.LogEvent(EGameEventKey.NICKNAME);
        if (await windows.Open<WindowTutorialRewardPresenter>(static w => w.Show()) is { } reward)
            await UntilHidden(reward, token);

        var (_, obtained) = await Services.Model.RequestSave(EMainTutorialStep.Main7030);
        await Utility
            .ResolveOnOutGame<RewardSequenceProcessor>()!
            .PlayRewardSequence(TutorialUtility.TutorialBoxId, [.. (obtained ?? []).Select(static item => item.ToItemInfoWithMeta())]);
    }

    /// <summary>Windows also go with their screen: whoever leaves the game before they have a name and a box gets both the next time.</summary>
    private static async Task UntilHidden(PresenterBase window, CancellationToken token)
    {
        await window.OnHideAsObservable().Next(token);
        if (!window.Object.IsAlive())
            throw new OperationCanceledException();
    }
}
