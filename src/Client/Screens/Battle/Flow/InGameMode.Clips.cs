namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.UI;

/// <content>The clips between the beginning of a battle and its end. One that is missing or fails keeps nothing else.</content>
public sealed partial class InGameMode
{
    private const float MostSecondsOfFarewell = 2;

    /// <summary>Between the end of a boss and the news of what comes next.</summary>
    private static readonly TimeSpan Quiet = TimeSpan.FromSeconds(0.7);

    private void FollowBattle()
    {
        model.OnRequestSurrender.Subscribe(_ => hasGivenUp = true).AddTo(disposable);
        main.GameReady.Where(static isReady => isReady).Subscribe(_ => OnGameReady().FireAndForget()).AddTo(disposable);
        main.Round.Subscribe(OnRound).AddTo(disposable);
        main.Wave.Where(wave => main.IsBoss && wave > initWave).Subscribe(_ => OnBeginBossSpawn().FireAndForget()).AddTo(disposable);
    }

    private async Task OnGameReady()
    {
        HrLogger.d("OnGameReady");
        Profiler.LoadingEnd();
        if (main.Disconnected.CurrentValue || isBack)
        {
            HudInGamePresenter.Show();
            return;
        }

        HudInGamePresenter.Hide();
        try
        {
            await UntilHidden(await Show<ClipPvpBattleStartPresenter>(static clip => clip.Show()));
            if (game.GameMode.HasTag(GameModeTag.raid))
                await UntilHidden(
                    await Show<ClipRaidBossSpawnPresenter>(clip => clip.Show(game.GameMode.GetAttr_Int(GameModeAttr.id_raid)))
                );
            else if (game.RuleType == RuleType.Racetrack)
                await ShowTime(ConstCommon.racetrack_time_total - ConstCommon.start_delay_racetrack_mode);
            else if (game.RuleType == RuleType.Push)
                await ShowTime(ConstCommon.push_time_total - ConstCommon.start_delay_push_mode);
        }
        finally
        {
            if (!IsDestroyed)
                HudInGamePresenter.Show();
        }
    }

    private async Task ShowTime(int ticks) => await UntilHidden(await Show<ClipRaceTrackStartPresenter>(clip => clip.Show(ticks / 1000)));

    private void OnRound(int round)
    {
        // A raid goes on until both towers lie: no single heart decides it.
        var isSuddenDeath = main.IsSuddenDeath && game.RuleType != RuleType.Raid;
        if (round <= initRound)
        {
            if (isSuddenDeath)
                TellTowersOfSuddenDeath();
            return;
        }

        if (isSuddenDeath)
            OnBeginSuddenDeath().FireAndForget();
        else if (main.IsBossSpawnInWave)
            OnBeginBossSelect(round).FireAndForget();
    }

    private async Task OnBeginSuddenDeath()
    {
        HrLogger.d("OnBeginSuddenDeath");
        try
        {
            await UntilBossIsGone();
            await UntilHidden(await Show<ClipPvpSuddenDeathPresenter>(static clip => clip.Show()));
        }
        finally
        {
            TellTowersOfSuddenDeath();
        }
    }

    private void TellTowersOfSuddenDeath()
    {
        main.GetTower(FactionType.Ally)?.OnSuddenDeath();
        main.GetTower(FactionType.Enemy)?.OnSuddenDeath();
    }

    private async Task OnBeginBossSpawn()
    {
        HrLogger.d("OnBeginBossSpawn");
        await Show<ClipPvpBossSpawnPresenter>(static clip => clip.Show());
    }

    private async Task OnBeginBossSelect(int round)
    {
        HrLogger.d("OnBeginBossSelect");
        if (SkipBossClip)
            return;

        await UntilBossIsGone();
        var boss = await Show<ClipPvpRoundBossSelectPresenter>(clip => clip.Show(round, game.GameData!.GetBossId(round)));
        if (round < 2 || game.GameData!.DeathOverTime < 1)
            return;

        await UntilHidden(boss);
        await Show<ClipChallengeBombPresenter>(static clip => clip.Show());
    }

    /// <summary>
    /// The next round may begin before the last one's boss has burst. That moment is his alone; one who is only on his way waits for nobody.
    /// </summary>
    private async Task UntilBossIsGone()
    {
        var began = main.TickValue.CurrentValue;
        if (!main.HasBossOf(began))
            return;

        var latest = Stage.Time.Now + MostSecondsOfFarewell;
        while (main.HasBossOf(began) && Stage.Time.Now < latest)
            await Stage.NextFrame();
        await Task.Delay(Quiet, Stage.TimeProvider);
    }

    /// <summary>Has the pictures of the result made while the battle's end is seen, and those of the way out.</summary>
    private async Task PrepareResult(RuleType ruleType, bool win)
    {
        await (
            ruleType switch
            {
                RuleType.Coop => Prepare<ClipCoopResultPresenter>(static clip => clip.Expect(true, true)),
                RuleType.Raid => Prepare<ClipRaidResultPresenter>(clip => clip.Expect(GetRaidWinner() == BothPlayers, true)),
                RuleType.Racetrack => Prepare<ClipRaceTrackResultPresenter>(static clip => clip.Expect(true, true)),
                RuleType.Push => Prepare<ClipPushResultPresenter>(clip => clip.Expect(win, false)),
                _ => Prepare<ClipPvpResultPresenter>(clip => clip.Expect(win, false)),
            }
        );
        await GameScenes.PrepareLoading();
    }

    /// <summary>Has the pictures of a clip made before it comes: to paint a ground that fills the screen takes longer than a frame has.</summary>
    private async Task Prepare<T>(Action<T>? fill = null)
        where T : PresenterBase
    {
        if (!Figures.InBackground || await rootCanvasPresenterFactory.Create<T>() is not { } clip)
            return;

        fill?.Invoke(clip);
        clip.Hide();
        await Canvas.Prepare(clip.Area);
    }

    /// <summary>The clip, or none.</summary>
    private async Task<T?> Show<T>(Action<T> show)
        where T : PresenterBase
    {
        if (await rootCanvasPresenterFactory.Create<T>() is not { } clip)
            return null;

        show(clip);
        return clip;
    }

    private static Task UntilHidden(PresenterBase? clip) => clip?.OnHideAsObservable().FirstAsync() ?? Task.CompletedTask;
}
