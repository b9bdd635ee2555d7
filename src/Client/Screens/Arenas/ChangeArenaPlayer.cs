namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Tutorials;

/// <summary>Celebrates a new arena or league, or says that one was lost. Until then the player can't wander off.</summary>
public sealed class ChangeArenaPlayer : BattleResultPlayer
{
    private readonly SerialDisposable screenLockHeld = new();

    [Inject]
    private readonly IBattleResultSequenceProcessor sequence = null!;

    [Inject]
    private readonly IScreenLock screenLock = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly InAppReview inAppReview = null!;

    [Inject]
    private readonly IBoosterActiveProcessor boosterActiveProcessor = null!;

    [Inject]
    private readonly LeagueTutorialProcessor leagueTutorialProcessor = null!;

    private IDisposable? following;
    private bool isPlayed;

    private int NewBandId => LastBattleResult is { SeasonChanged: false } result ? result.NewBandId : 0;

    public override async Task Play()
    {
        isPlayed = true;
        screenLockHeld.Disposable = null;
        if (NewBandId == 0)
            return;

        var result = LastBattleResult!;
        if (await rootCanvasPresenterFactory.Open<ClipChangeArenaPresenter>(clip => clip.Show(result.IsWin, NewBandId)) is { } clip)
        {
            await clip.OnHideAsObservable().FirstAsync();
            await leagueTutorialProcessor.RunTutorial();
        }

        if (result.ReceiveBoxUnlockTime)
            await boosterActiveProcessor.ShowBoosterActiveClipByBand(NewBandId);
        await inAppReview.Review();
    }

    protected override void OnWake()
    {
        base.OnWake();
        following = sequence.IsPlaying.Subscribe(isPlaying =>
            screenLockHeld.Disposable = isPlaying && !isPlayed && NewBandId > 0 ? screenLock.Lock() : null
        );
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        following?.Dispose();
        screenLockHeld.Dispose();
    }
}
