namespace Vorn.Tiel.Tutorials;

using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Leads the player to open the box that the first victories have brought.</summary>
public sealed class MainTutorialActionVictoryBox(TutorialServices services) : MainTutorialActionBase(services)
{
    private const int MostSecondsToUnlock = 7;

    public override async Task Run(CancellationToken token)
    {
        Log.Debug("[Tutorial] Run MainTutorialActionVictoryBox");
        await Services.Scenes.UntilChangingComplete;
        await UntilOutGame(token);
        if (Services.Model.GetIsComplete(ETutorialType.CardLevelUp))
        {
            Log.Debug("[Tutorial] 이미 계정 레벨 업을 완료함. 승리상자 튜토리얼은 스킵.");
            await Save(EMainTutorialStep.Complete5);
            return;
        }

        using (Services.ScreenLock.Lock())
        {
            await Save(EMainTutorialStep.Main5010);
            await UntilResultIsShown(token);
        }

        TurnToBattles();
        if (Find(EVBoxState.Unlocked) is null && Find(EVBoxState.Unlocking) is null)
        {
            if (Find(EVBoxState.Lock) is not { } locked)
            {
                await Skip("[Tutorial] 승리상자 튜토리얼은 미완료 했지만 열어야 할 승리상자가 없는 상태. 승리상자 튜토리얼은 스킵.");
                return;
            }

            await ArrowTap(locked.Object, token);
            var unlock = await Screen.UnlockButton.Until(static button => button.IsAlive(), token);
            await ArrowTap(unlock!.Object, token);
        }

        if (await WaitForUnlocked(token) is { } unlocked)
            await Open(unlocked, token);
        else
            await Skip("[Tutorial] 승리상자가 시간이 흘렀음에도 열리지 않음. 승리상자 튜토리얼은 스킵.");
    }

    /// <summary>Whoever was quick enough to turn the page finds their boxes again.</summary>
    private void TurnToBattles()
    {
        if (Utility.ResolveOnOutGame<INavigationOutGameModel>() is { SelectedType.CurrentValue: not ENavigationType.Battle } pages)
            pages.RequestSelect(ENavigationType.Battle);
    }

    private ITutorialHelperOutGame Screen => Utility.ResolveOnOutGame<ITutorialHelperOutGame>()!;

    private SlotVBoxPresenter? Find(EVBoxState state) =>
        Screen.VBoxModelPresenters.FirstOrDefault(box => box.IsValid && box.VBoxModel!.BoxState.CurrentValue == state).VBoxPresenter;

    /// <returns>None when it takes too long.</returns>
    private async Task<SlotVBoxPresenter?> WaitForUnlocked(CancellationToken token)
    {
        using var held = Services.ScreenLock.Lock();
        var end = Stage.Current.Time.RealNow + MostSecondsToUnlock;
        await Utility.Until(() => Find(EVBoxState.Unlocked) != null || Stage.Current.Time.RealNow > end, token);
        return Find(EVBoxState.Unlocked);
    }

    private async Task Open(SlotVBoxPresenter box, CancellationToken token)
    {
        await ArrowTap(box.Object, token);
        await Save(EMainTutorialStep.Complete5);
    }

    private async Task Skip(string reason)
    {
        Log.Error(reason);
        await Save(EMainTutorialStep.Complete5);
        await Services.Model.RequestSave(ECardLevelUpTutorialStep.Complete);
    }
}
