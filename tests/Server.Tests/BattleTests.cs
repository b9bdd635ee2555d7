namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.AI;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.System.Client;

public sealed class BattleTests() : ServerTest(speed: 50)
{
    [Fact]
    public void Two_players_are_matched_and_play_each_other_to_the_end()
    {
        var (one, other) = (Enter("one"), Enter("other"));
        var (first, second) = (Match(one), Match(other));
        var (host, otherHost) = (Run(first), Run(second));
        Assert.Equal(host.BattleId, otherHost.BattleId);

        Run(Task.WhenAll(Play(one, host), Play(other, otherHost)), 60);
        Assert.Equal(one.Game.ExtGameData!.GetSyncData().Winner, other.Game.ExtGameData!.GetSyncData().Winner);
    }

    [Fact]
    public void A_battle_whose_line_is_slow_and_then_cut_is_joined_again_and_played_to_its_end()
    {
        var player = Enter("one");
        var host = Run(Match(player));
        var witness = new Witness(Server.Battles.Find(host.BattleId)!, Clock);
        witness.Join();

        using var line = new BadLine(host.EndPoint!, Clock, TimeSpan.FromMilliseconds(200));
        List<string> states = [];
        var cuts = 0;
        var playing = Play(player, host with { EndPoint = line.EndPoint }, Watch);
        RunUntil(() => playing.IsCompleted, 60, witness.Watch);
        Run(playing);

        Assert.Equal(1, cuts);
        Assert.All(states, state => Assert.True(witness.HasSeen(state), $"Nobody else saw the battle like this: {state}"));
        Assert.InRange(states.Distinct().Count(), 200, int.MaxValue);

        void Watch()
        {
            var state = player.Game.GameData!.GetSyncData();
            states.Add(Witness.Print(state));
            if (state.Tick < 60_000 || cuts > 0)
                return;

            cuts++;
            _ = line.Cut(TimeSpan.FromSeconds(5));
        }
    }

    private static async Task<HostInfo> Match(Visitor player)
    {
        await player.Game.WaitForLobbyClientLogin(CancellationToken.None);
        return await player.Game.RequestMatching(GameMode.pvp_random, CancellationToken.None);
    }

    /// <summary>Lets a bot play for the player, as far as the end of the battle.</summary>
    private async Task Play(Visitor player, HostInfo host, Action? each = null)
    {
        var game = player.Game;
        Assert.True((await game.StartGameAndWaitForDataInit(host, player.Id, false)).Success);
        game.SetReady();
        game.ReportClientReady(player.Id);
        Bot? bot = game.CreateBot(player.Id);
        while (!game.CanFinishGame)
        {
            if (!game.IsConnected)
            {
                await Return(game);
                bot = null; // whoever does nothing soon loses
            }

            game.Update(game.ExtGameData!.GetCurrentTick());
            bot?.Update();
            each?.Invoke();
            await Stage.NextFrame();
        }
    }

    private async Task Return(HRGame game)
    {
        for (; !game.IsConnected || !game.DataInit; await Stage.NextFrame())
        {
            if (game.IsConnected)
                continue;

            game.StopGame(false);
            await game.Reconnect();
        }
    }
}
