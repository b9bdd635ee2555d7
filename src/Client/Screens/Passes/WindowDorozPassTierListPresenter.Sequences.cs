namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <content>What the rows show together: a lock that opens, moves on and closes, and a reward on its way.</content>
public sealed partial class WindowDorozPassTierListPresenter : ITierLockSequenceModel
{
    private readonly ReactiveProperty<int> fakeLockTier = new();
    private readonly ReactiveProperty<bool> fakeHideLock = new();
    private readonly ReactiveProperty<bool> headerPlusFxPlaying = new();
    private readonly Subject<Unit> playUnlockAnimation = new();

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Inject]
    private readonly IGameEventLogger gameEventLogger = null!;

    public ReadOnlyReactiveProperty<int> FakeLockTier => fakeLockTier;

    public ReadOnlyReactiveProperty<bool> FakeHideLock => fakeHideLock;

    public ReadOnlyReactiveProperty<bool> HeaderPlusFxPlaying => headerPlusFxPlaying;

    public Observable<Unit> PlayUnlockAnimation => playUnlockAnimation;

    public async Task RequestSoulUnlock(int beforeTier)
    {
        try
        {
            fakeLockTier.Value = beforeTier;
            playUnlockAnimation.OnNext(Unit.Default);
            await Wait(MoveSeconds);
            fakeHideLock.Value = true;
            if (!await dorozPassModel.RequestSoulUnlock(beforeTier))
                return;

            gameEventLogger.LogEvent(
                EGameEventKey.DOROZ_PASS_UNLOCK_TIER_BY_GEM,
                gameEventLogger
                    .MakeDefaultParam()
                    .AddKeyValue("pass", $"{seasonModel.Pass.CurrentValue}")
                    .AddKeyValue("tier", $"{beforeTier}")
            );
            var tier = dorozPassModel.LimitOrUnlockedTier.CurrentValue;
            await ScrollToTier(tier, MoveSeconds);
            preferences.Set(LastSeenTier, tier);
            if (await rootCanvasPresenterFactory.Open<ClipDorozPassUnlockTierPresenter>(c => c.Show(tier)) is { } clip)
                await clip.OnHideAsObservable().FirstAsync(Showing);
        }
        finally
        {
            ShowTrueLock();
        }
    }

    public async Task OnCompletePurchase()
    {
        try
        {
            headerPlusFxPlaying.Value = fakeHideLock.Value = true;
            await dataProvider.Refresh();
            ScrollToDefaultTier(0).FireAndForget();
            await Wait(MoveSeconds);
        }
        finally
        {
            headerPlusFxPlaying.Value = fakeHideLock.Value = false;
        }
    }

    public async Task RequestReceive(int tier, bool pass, SceneObject slot)
    {
        var reward = dorozPassModel.GetRewardItemInfo(tier, pass);
        var request = dorozPassModel.RequestReceive(tier, pass);
        await obtainResourceProcessor.Process(this, reward.ItemId, reward.ItemCount, request, slot.Transform, false);
        if (IsShow)
            await ScrollToDefaultTier(MoveSeconds);
        completeReceiveReward.OnNext(Unit.Default);
    }

    public void GotoShop() => window?.Hide();

    /// <summary>Opens the lock that the player saw last, and leads from there to the one of today.</summary>
    private async Task PlayLastTierToCurTier(int seen, int reached)
    {
        try
        {
            if (seen > 0)
            {
                fakeLockTier.Value = seen + 1;
                await ScrollToTier(seen, 0);
                playUnlockAnimation.OnNext(Unit.Default);
                await Wait(MoveSeconds);
            }

            await ScrollToTier(reached, MoveSeconds);
        }
        finally
        {
            fakeLockTier.Value = 0;
        }
    }

    private void ShowTrueLock()
    {
        fakeLockTier.Value = 0;
        fakeHideLock.Value = false;
    }
}
