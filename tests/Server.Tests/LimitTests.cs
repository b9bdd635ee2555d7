namespace Vorn.Tiel.Server;

using System;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.System;

/// <summary>What one client can't take from the others, however much it asks for.</summary>
public sealed class LimitTests : ServerTest
{
    [Fact]
    public void Nobody_hurries_or_halts_a_battle()
    {
        var player = Enter("one");
        var host = Run(player.Match());
        Run(player.Play(host, Meddle, endurance: 0));

        void Meddle()
        {
            player.Game.ChangeSpeed(2000);
            player.Game.CheatPauseGame(true);
            Assert.Equal((1000, 0), (player.Game.ExtGameData!.TickPerSec, player.Game.ExtGameData.GetSyncData().IsPaused));
            if (player.Game.GameData!.Tick > 2000)
                player.Game.RequestSurrender();
        }
    }

    public static readonly TheoryData<GameMode, Type, int> Noises = new()
    {
        { GameMode.pvp_random, typeof(EventSendEmoticon), Limits.GreetingsPerSecond },
        { GameMode.pvp_random, typeof(EventSendDialog), Limits.GreetingsPerSecond },
        { GameMode.inf_random, typeof(EventChangeFastMode), Limits.BattleRequestsPerSecond },
    };

    [Theory]
    [MemberData(nameof(Noises))]
    public void A_flood_of_requests_reaches_nobody_in_a_battle(GameMode mode, Type noise, int perSecond)
    {
        using var events = new HREventSystem();
        var heard = new Listener();
        events.RegisterEvent(noise, heard);
        var player = Enter("one");
        var host = Run(player.Match(mode));
        var sent = 0;
        Run(player.Play(host, Shout, endurance: 0));
        Assert.InRange(heard.Count, 1, 4 * perSecond); // in some three seconds

        void Shout()
        {
            if (player.Game.GameData!.Tick > 2000)
            {
                player.Game.RequestSurrender();
                return;
            }

            for (var i = 0; i < 20; i++, sent++)
                if (noise == typeof(EventSendEmoticon))
                    player.Game.RequestSendEmotion(1);
                else if (noise == typeof(EventSendDialog))
                    player.Game.RequestSendDialog(1);
                else
                    player.Game.RequestChangeFastMode(sent % 2);
        }
    }

    private sealed class Listener : IHREventListener
    {
        public int Count { get; private set; }

        public void OnEvent(IHREvent hrEvent) { }

        public void OnMessageEvent(IMessage message) => Count++;
    }
}
