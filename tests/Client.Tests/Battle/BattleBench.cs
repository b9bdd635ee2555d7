namespace Vorn.Tiel.HostRender;

using global::System;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Host.SyncData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>
/// A battle's scene for the tests of what is shown in it. There is no host: the test says what changes in the battle's record,
/// and the views hear of it as they do in a real battle. Everything moves only with <see cref="Step"/>.
/// </summary>
public abstract class BattleBench : BattleTest
{
    private GameSyncData told = null!;
    private HRClient client = null!;

    /// <summary>The services of the scene. What a view needs is registered here before <see cref="Open"/>.</summary>
    protected Context Context { get; private set; } = null!;

    protected HRMain Main { get; private set; } = null!;

    protected PlayerEntity Ally => Main.GetPlayer(FactionType.Ally)!;

    protected PlayerEntity Enemy => Main.GetPlayer(FactionType.Enemy)!;

    /// <summary>The model that the views are connected to.</summary>
    protected GameData Model => Game.GameData!;

    protected int Tick => told.Tick;

    /// <summary>Adds views below the objects of the two sides, before they are set up.</summary>
    protected virtual void Dress(SceneObject side, FactionType faction) { }

    /// <summary>Opens the scene and connects it to a battle that has just begun.</summary>
    /// <param name="prepare">Changes the record from which the battle starts.</param>
    protected void Open(GameMode mode = GameMode.pvp_random, Action<GameSyncData>? prepare = null)
    {
        var bench = new BattleScene(Stage, Game, Dress);
        (Context, Main) = (bench.Context, bench.Main);

        told = Begin(mode);
        prepare?.Invoke(told);
        Game.PlayerUserId = told.Player01.IdUser;
        client = new HRClient(told.Player01.IdUser, false, Clock);
        var service = new ExtGameSyncData { GameState = (int)GameState.Playing, TickPerSec = 1000 };
        Game.Join(client);
        Send(HostMsgType.ExtGameSyncData, service);
        Send(HostMsgType.ExportGameData, told);
        Stage.Step(0);
        bench.Connect();
    }

    /// <summary>What the windows of a battle's scene see of it.</summary>
    protected internal static InGameModel CreateModel(HRMain main, IPlayerCommand command, BattleType type = BattleType.Normal)
    {
        var (ally, enemy) = (main.GetPlayer(FactionType.Ally)!, main.GetPlayer(FactionType.Enemy)!);
        return new InGameModel(
            command,
            main,
            main,
            ally.WorldEntity,
            enemy.WorldEntity,
            ally.DeckEntity,
            enemy.DeckEntity,
            ally,
            enemy,
            type
        );
    }

    /// <summary>A host that goes on from the record as it is now, without waves.</summary>
    protected Host CreateHost()
    {
        var host = new Host(told.Clone());
        host.GetGameRule().ProcessWave = false;
        return host;
    }

    /// <summary>Changes the record as the host would; the views hear of it in the next step.</summary>
    protected void Change(Action<GameSyncData> change)
    {
        var next = told.Clone();
        change(next);
        Tell(next, 0);
    }

    /// <summary>Lets the views hear of all in which a record differs from the last, once they have come to its tick.</summary>
    private void Tell(GameSyncData next, int tick)
    {
        if (SyncDataUtils.GetDiff(told, next) is not { } difference)
            return;

        SyncDataUtils.MergeDiff(told, difference);
        Send(HostMsgType.GameDiffData, difference, tick);
    }

    /// <summary>Lets a unit come onto a cell as after a summon; it acts 600 ticks later.</summary>
    protected void Summon(int cellIndex, int cardId, int star = 1, FactionType faction = FactionType.Ally) =>
        Change(state =>
        {
            var cell = (faction == FactionType.Ally ? state.Player01 : state.Player02).World.Board.Cells[cellIndex];
            (cell.NextIdCard, cell.NextStar, cell.NextActiveTick) = (cardId, star, state.Tick + 600);
            cell.StateReason = (int)UnitStateReason.Summon;
        });

    /// <summary>An event as the host announces it to all.</summary>
    protected void Announce(IMessage message) => Send(SyncDataUtils.TypeToEnum(message), message);

    /// <summary>Lets so many ticks pass, a frame for each step of the battle.</summary>
    /// <param name="host">Plays the battle meanwhile. Without one nothing happens that the test doesn't ask for.</param>
    /// <param name="frames">As many frames for each step, as on a fast machine.</param>
    protected void Step(int ticks = GameData.StepTick, Host? host = null, int frames = 1)
    {
        for (; ticks > 0; ticks -= GameData.StepTick)
        {
            host?.Process(Tick + GameData.StepTick);
            if (host != null)
                Tell(host.GetGameData().GetSyncData(), Tick + GameData.StepTick);
            else
                Change(static state => state.Tick += GameData.StepTick);
            for (var i = 0; i < frames; i++)
            {
                Clock.Advance(GameData.StepTick / frames);
                Stage.Step(GameData.StepTick / frames / 1000.0);
            }
        }
    }

    private static GameSyncData Begin(GameMode mode)
    {
        var random = new Random(1);
        var param = GameDataParam.Create(mode);
        var ruleType = mode.ToRuleType();
        return Factory.CreateGameData(ruleType, Create(1), ruleType == RuleType.Single ? null : Create(2), param, 1);

        PlayerSyncData Create(int userId)
        {
            var player = Player(userId);
            var deck = new DeckServerData { Tower = new(player.towerId, player.towerLevel) };
            foreach (var card in player.cardList)
                deck.Slots.Add(new(card.cardId, card.cardLevel));
            var user = new UserServerData { IdUser = userId, Nick = player.nick };
            return Factory.CreatePlayer(ruleType, user, new MasteryServerData([]), deck, null, param, userId, random: random);
        }
    }

    private void Send(HostMsgType type, IMessage message, int tick = 0) =>
        client.AddRecvPacket(new HostPacket(0, tick, type, message.ToByteString()));
}
