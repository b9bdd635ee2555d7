namespace Vorn.Tiel.HostRender;

using global::System;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Host.SyncData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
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

    /// <summary>Changes the record as the host would; the views hear of it in the next step.</summary>
    protected void Change(Action<GameSyncData> change)
    {
        var next = told.Clone();
        change(next);
        if (SyncDataUtils.GetDiff(told, next) is not { } difference)
            return;

        SyncDataUtils.MergeDiff(told, difference);
        Send(HostMsgType.GameDiffData, difference);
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
    protected void Step(int ticks = GameData.StepTick)
    {
        for (; ticks > 0; ticks -= GameData.StepTick)
        {
            Change(static state => state.Tick += GameData.StepTick);
            Clock.Advance(GameData.StepTick);
            Stage.Step(GameData.StepTick / 1000.0);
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

    private void Send(HostMsgType type, IMessage message) => client.AddRecvPacket(new HostPacket(0, 0, type, message.ToByteString()));
}
