namespace Vorn.Tiel;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Tells of each battle in a row how it ended and whether its boss came: what decides whether a newcomer's first ones were exciting.</summary>
internal sealed class BattleReports(Stage stage)
{
    private const int FramesPerSecond = 60;

    private Context? battle;
    private int count;
    private int frames;
    private int? bossFrame;
    private int hearts;
    private bool isOver;

    /// <summary>To be called once a frame.</summary>
    public void Look()
    {
        if (stage.Contexts.Find("ingame") is not { } now)
            return;
        if (now != battle)
            (battle, frames, bossFrame, isOver) = (now, 0, null, false);
        if (isOver || now.TryResolve<HRMain>() is not { HostState.CurrentValue: GameState.Playing or GameState.End } main)
            return;

        if (main.HostState.CurrentValue == GameState.End)
        {
            isOver = true;
            Report(now.Resolve<HRGame>()!);
            return;
        }

        frames++;
        hearts = now.Resolve<IInGameModel>()!.AllyTowerHP.CurrentValue?.Hp.CurrentValue ?? hearts;
        if (now.Resolve<MobSystem>()!.FindLivingBoss() != null)
            bossFrame ??= frames;
    }

    private void Report(HRGame game)
    {
        var end = game.ExtGameData?.Winner == game.PlayerUserId ? $"won with {hearts} heart{(hearts == 1 ? "" : "s")}" : "lost";
        var boss = bossFrame is { } came ? $"the boss came after {came / FramesPerSecond} s" : "no boss";
        Console.WriteLine($"battle {++count}: {end}, {boss}");
    }
}
