namespace Vorn.Tiel;

using System;
using System.Linq;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>
/// Tells of each battle in a row against whom it was, how it ended, when bosses came and went, and for how long there was nothing to do: what
/// decides whether a newcomer's first ones were exciting.
/// </summary>
internal sealed class BattleReports(Stage stage)
{
    private const int TicksPerSecond = 1000;

    private Context? battle;
    private IdleWatch? idle;
    private int hearts;

    /// <summary>Battles that are over.</summary>
    public int Count { get; private set; }

    /// <summary>To be called once a frame.</summary>
    public void Look()
    {
        if (stage.Contexts.Find("ingame") is not { } now)
            return;
        if (now != battle)
            (battle, idle) = (now, null);
        if (now.TryResolve<HRMain>() is not { } main || now.Resolve<HRGame>() is not { GameData: { } data } game)
            return;

        if (main.HostState.CurrentValue == GameState.Playing)
        {
            idle ??= new IdleWatch(data, game.GetPlayerData()!);
            idle.Look();
            hearts = now.Resolve<IInGameModel>()!.AllyTowerHP.CurrentValue?.Hp.CurrentValue ?? hearts;
        }
        else if (main.HostState.CurrentValue == GameState.End && idle != null)
        {
            Report(now.Resolve<IInGameModel>()!, game, idle);
            idle = null;
        }
    }

    private void Report(IInGameModel model, HRGame game, IdleWatch watched)
    {
        var end = game.ExtGameData?.Winner == game.PlayerUserId ? $"won with {hearts} heart{(hearts == 1 ? "" : "s")}" : "lost";
        var face = $"card_name_{model.EnemyDeck?.GetCardSlot(0).CardId}";
        var texts = LanguageConfig.InstanceAccess?.GetStaticLanguageTable();
        var bosses = watched.Bosses.Select(static boss =>
            $"a boss from {boss.ComeTick / TicksPerSecond} to {boss.GoneTick / TicksPerSecond} s, and nobody for {boss.QuietTick / TicksPerSecond} s"
        );
        Console.WriteLine(
            $"battle {++Count}: {end} against {model.EnemyPlayerData?.Nick} ({texts?.GetStringOrDefault(face, face)}); {string.Join("; ", bosses.DefaultIfEmpty("no boss"))}; "
                + $"nothing to do for {watched.LongestTick / TicksPerSecond} s at most, from {watched.LongestSince / TicksPerSecond} s on"
        );
    }
}
