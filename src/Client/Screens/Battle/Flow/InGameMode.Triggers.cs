namespace Vorn.Tiel.HostRender.System;

using global::System.Linq;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Replay;
using Vorn.Tiel.UI;

/// <content>What developers want to see without waiting for it.</content>
public sealed partial class InGameMode
{
    private void OfferTriggers(Context scene)
    {
        scene.Offer("Stop", StopGame);
        scene.Offer("StartReplay", StartNewestReplay);
        scene.Offer("ShowBattleStart", () => Show<ClipPvpBattleStartPresenter>(static clip => clip.Show()).FireAndForget());
        scene.Offer("ShowBossSpawn", () => Show<ClipPvpBossSpawnPresenter>(static clip => clip.Show()).FireAndForget());
        scene.Offer(
            "ShowRoundBossSelect",
            (int bossId) => Show<ClipPvpRoundBossSelectPresenter>(clip => clip.Show(main.Round.CurrentValue, bossId)).FireAndForget()
        );
        scene.Offer("ShowSuddenDeath", () => Show<ClipPvpSuddenDeathPresenter>(static clip => clip.Show()).FireAndForget());
        scene.Offer("ShowResult", (bool win, bool surrender) => ShowResultNow(win, surrender));
    }

    /// <summary>Plays the youngest of the battles that were kept on this device, from its beginning.</summary>
    private void StartNewestReplay()
    {
        StopGame();
        if (ReplayInfoController.FindFiles(BaseReplayData.SaveDirPath, true, false).FirstOrDefault() is { } newest)
            StartReplayGame(newest);
    }

    private void ShowResultNow(bool win, bool surrender)
    {
        records = BestBefore();
        ShowResult(game.RuleType, win, surrender, null, resultCancellationTokenSource.Token).FireAndForget();
    }
}
