namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Table;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <content>Waves, rounds, and the boss that is on its way.</content>
public sealed partial class HUDInGamePresenter
{
    /// <summary>So many seconds before it comes, the boss becomes urgent.</summary>
    private const int UrgentSeconds = 10;

    private readonly ReactiveProperty<int> bossAppearCountdown = new();

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly Label? waveText;

    [Part]
    private readonly TextSetter? roundTextSetter;

    [Part]
    private readonly StateActivator? waveNumStateActivator;

    [Part]
    private readonly TextSetter? bossAppearTimeText;

    [Part]
    private readonly FigureView? bossIcon;

    [Part]
    private readonly TextSetter? bossName;

    [Part]
    private readonly Area? bossRoot;

    /// <summary>In its place once there are no more bosses.</summary>
    [Part]
    private readonly Area? suddenDeathRoot;

    [Part]
    private readonly ClipWavePresenter? clipWave;

    [Part]
    private readonly ClipTimePresenter? clipBossCountdown;

    private void SetupWaves()
    {
        inGameModel.Wave.Subscribe(this, static (wave, hud) => hud.OnWave(wave)).DisposeOnHide(this);
        inGameModel.Round.Subscribe(this, static (round, hud) => hud.OnRound(round)).DisposeOnHide(this);
        inGameModel
            .RemainedSecBossAppear.Subscribe(this, static (left, hud) => hud.bossAppearCountdown.Value = (int)MathF.Ceiling(left))
            .DisposeOnHide(this);
        bossAppearCountdown.Subscribe(this, static (left, hud) => hud.OnCountdown(left)).DisposeOnHide(this);
        inGameModel.BossId.Subscribe(this, static (_, hud) => hud.ShowBoss()).DisposeOnHide(this);
        inGameModel
            .GameState.Where(static state => state == GameState.End)
            .Subscribe(this, static (_, hud) => hud.clipBossCountdown?.Hide())
            .DisposeOnHide(this);
    }

    private void OnWave(int wave)
    {
        waveNumStateActivator?.SetState(inGameModel.IsBoss ? "Boss" : "Normal");
        if (waveText != null)
        {
            waveText.Text = $"{Math.Max(wave, 1)}"; // the first one is on its way
            waveText.Area.Play(Movement.Release);
        }

        if (wave > 0 && !inGameModel.IsBoss)
            clipWave?.Show(wave);
    }

    private void OnRound(int round)
    {
        if (inGameModel.IsSuddenDeath)
            roundTextSetter.SetTextIfNotNull("ingame_info_sudden_death");
        else
            roundTextSetter.SetTextFormatIfNotNull("ingame_info_round", Math.Max(round, 1));
        ShowBoss(); // the last round has none, and who comes back in it never saw one
    }

    private void OnCountdown(int seconds)
    {
        bossAppearTimeText.SetActiveIfNotNull(seconds >= 0);
        if (inGameModel.GameState.CurrentValue != GameState.Playing)
            return;

        if (seconds >= 0 && bossAppearTimeText != null)
            ShowSecondsToBoss(bossAppearTimeText, seconds);
        if (seconds == HostRenderConst.MaxBossCountDownSec)
            clipBossCountdown?.Show(bossAppearCountdown);
        else if (seconds is < 1 or > HostRenderConst.MaxBossCountDownSec)
            clipBossCountdown?.Hide();
    }

    private static void ShowSecondsToBoss(TextSetter text, int seconds)
    {
        text.SetTextFormat("time_s", seconds);
        text.Object.GetComponent<Label>()?.Ink = seconds <= UrgentSeconds ? Theme.Bad.Base : null;
        if (seconds <= UrgentSeconds)
            text.Area.Play(Movement.Release);
    }

    private void ShowBoss()
    {
        var (bossId, isSuddenDeath) = (inGameModel.BossId.CurrentValue, inGameModel.IsSuddenDeath);
        Show(suddenDeathRoot, isSuddenDeath);
        Show(bossRoot, bossId != 0 && !isSuddenDeath);
        if (bossId == 0 || isSuddenDeath)
            return;

        bossIcon?.Id = bossId;
        bossName.SetTextIfNotNull(tableFacade.GetTable<TableMob>()[bossId].sid_name);
    }

    private static void Show(Area? root, bool isThere)
    {
        if (root is null || root.Object.ActiveSelf == isThere)
            return;

        root.Object.SetActive(isThere);
        if (isThere)
            root.Play(Movement.Enter);
    }
}
