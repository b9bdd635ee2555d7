namespace Vorn.Tiel.HostRender.View;

using global::System.Collections.Generic;
using Google.Protobuf;
using Vorn.Tiel.Host.Deeds;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>Lets a card do what its file says that it does.</summary>
internal sealed class DeedBattle : Component, IFrameStep
{
    private const int Star = 3;

    private Queue<(int Tick, int User, IMessage Message)>? requests;

    [Inject]
    private HRMain main = null!;

    [Inject]
    private ICheat cheat = null!;

    public required Deed Deed { get; init; }

    public void OnFrame()
    {
        var tick = main.TickValue.CurrentValue;
        if (main.HostState.CurrentValue != GameState.Playing || tick < 1000)
            return;

        if (requests is null)
        {
            foreach (var player in main.players)
                player.UpdateAI = false;
            cheat.CheatPauseWave(true);
            requests = new(Deed.GetRequests(Star, main.GetUserId(FactionType.Ally), main.GetUserId(FactionType.Enemy)));
        }

        while (requests.TryPeek(out var next) && Deed.Begin + next.Tick <= tick)
        {
            requests.Dequeue();
            Deed.Aim(next.Message, cell => main.GetBoard(FactionType.Ally).FindCell(cell)?.Usn ?? 0);
            cheat.Ask(next.User, next.Message);
        }
    }
}
