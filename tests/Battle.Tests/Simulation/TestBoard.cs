namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Collections.Generic;
using System.Linq;
using Google.Protobuf;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.Record;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

/// <summary>One player's host without mobs, and the units that a test puts on its board.</summary>
internal sealed class TestBoard
{
    /// <summary>What blank places of the deck are filled with.</summary>
    private static readonly int[] Fillers = [11001, 11002, 11003, 11004, 11005];

    private readonly Host host;

    /// <param name="units">By cell; their cards come into the deck.</param>
    public TestBoard(params (int Cell, int IdCard, int Star)[] units)
        : this(21002, null, units) { }

    public TestBoard(int tower, System.Action<GameSyncData>? prepare, params (int Cell, int IdCard, int Star)[] units)
    {
        List<int> cards = [.. units.Select(unit => unit.IdCard).Concat(Fillers).Distinct().Take(5)];
        var state = new BattlePlan { Cards = cards, Tower = tower }.CreateState();
        prepare?.Invoke(state);
        host = new Host(state);
        host.OnError += (_, e) => Refusal = e.Code;
        Rule.ProcessWave = false;
        foreach (var (cell, idCard, star) in units)
            Rule.SummonCardByCard(Player, cell, idCard, star, GameData.StepTick, 0);
        Run(GameData.StepTick);
    }

    public BaseGameRule Rule => host.GetGameRule();
    public PlayerData Player => host.GetGameData().GetPlayer(1)!;
    public BoardData Board => Player.World.Board;
    public int Mana => Player.World.Mana;
    public BattleRecord Record => host.RecordManager.Get(1);
    public int Tick => host.LastLogicTick;

    public UnitData this[int cell] => Board.GetUnit(cell)!;

    /// <summary>Why the last request was refused; none if it was not.</summary>
    public int? Refusal { get; private set; }

    public void Run(int ticks) => host.Process(Tick + ticks);

    /// <summary>Drags a unit onto another, in the player's name.</summary>
    public void Drag(int source, int target) => Request(new RequestCardAction { Source = source, Target = target });

    public void Request(IMessage message)
    {
        Refusal = null;
        host.PushRequest(new RequestMessage(1, Tick, 0, SyncDataUtils.TypeToEnum(message), message));
        Run(GameData.StepTick);
    }

    /// <summary>Plans an event for a unit.</summary>
    public void Send(int cell, IMessage message) => host.GetGameData().PushSchedule(Tick + 100, this[cell].Usn, ScheduleType.Unit, message);

    /// <summary>Plans an event for the board.</summary>
    public void Send(IMessage message) => host.GetGameData().PushSchedule(Tick + 100, Board.Usn, ScheduleType.Board, message);
}
