namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Texts;

/// <summary>The next boss of a race, and how many waves come before it.</summary>
[JoinsParts]
public sealed class ClipRaceTrackBossAppearPresenter : Presenter<GameMode, int, ReadOnlyReactiveProperty<int>>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly FigureView? bossIcon;

    [Part]
    private readonly TextSetter? waveCountDown;

    protected override void OnSetup(GameMode gameMode, int waveSetId, ReadOnlyReactiveProperty<int> currentWave) =>
        currentWave.Subscribe(wave => OnWaveChanged(gameMode, waveSetId, wave)).DisposeOnHide(this);

    private void OnWaveChanged(GameMode gameMode, int waveSetId, int wave)
    {
        if (wave < 1 || FindBossWave(waveSetId, wave, GameRuleHelper.GetWavePerRound(gameMode)) is not { } next)
            return;

        ShowBoss(next);
        var isLast = next.Wave - wave == 1;
        waveCountDown?.SetTextFormat(isLast ? "ingame_wave_to_boss" : "ingame_waves_to_boss", next.Wave - wave);
        waveCountDown?.Text?.Ink = isLast ? Theme.Bad.Base : null;
        Area.Play(Movement.Jump);
    }

    /// <summary>The next one. Looks no further than a round behind the set's last row: one without bosses goes on for ever.</summary>
    private ConstWave? FindBossWave(int waveSetId, int wave, int wavePerRound)
    {
        var last =
            wavePerRound + tableFacade.GetTable<TableWaveSet>().Where(row => row.id_wave_set == waveSetId).Max(static row => row.wave);
        try
        {
            for (var next = wave + 1; next <= Math.Max(last, wave + wavePerRound); next++)
                if (ConstWave.GetData(waveSetId, next, wavePerRound) is { Boss: true } boss)
                    return boss;
        }
        catch (GameTableException)
        {
            // the race ends before
        }

        return null;
    }

    private void ShowBoss(ConstWave wave)
    {
        foreach (var (_, idMob) in wave.Mobs)
            if (tableFacade.GetTable<TableMob>().GetValue(idMob, false) is { } row && row.type == (int)MobType.Boss)
            {
                bossIcon?.Id = idMob;
                return;
            }
    }
}
