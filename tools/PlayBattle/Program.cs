using System.Diagnostics;
using System.Globalization;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

const int MaxTick = 3_600_000;
const string Usage = """
    Plays a battle without a picture, once with the clients level with the host and once with them two steps ahead.
    PlayBattle [--mode test_single] [--seed 1] [--cards 11001,11007,11008,11009,13015] [--tower 21002] [--level 11] [--until SECONDS] [--idle]
    """;

var plan = new BattlePlan();
var idle = false;
int? untilTick = null;
for (var i = 0; i < args.Length; i++)
{
    switch (args[i])
    {
        case "--idle":
            idle = true;
            break;
        case "--until" when ++i < args.Length:
            untilTick = Number(args[i]) * 1000;
            break;
        case "--mode" when ++i < args.Length && Enum.TryParse<GameMode>(args[i], out var mode):
            plan = plan with { Mode = mode };
            break;
        case "--cards" when ++i < args.Length:
            plan = plan with { Cards = [.. args[i].Split(',').Select(Number)] };
            break;
        case "--seed" when ++i < args.Length:
            plan = plan with { Seed = Number(args[i]) };
            break;
        case "--tower" when ++i < args.Length:
            plan = plan with { Tower = Number(args[i]) };
            break;
        case "--level" when ++i < args.Length:
            plan = plan with { Level = Number(args[i]) };
            break;
        default:
            Console.Error.WriteLine(Usage);
            return 2;
    }
}

var faults = new List<string>();
HostLogger.SetLogger((level, line) => Collect(level, line), (level, code, line) => Collect(level, $"[{code}] {line}"));
Tables.Replace(ContentTables.Load());

var state = plan.CreateState();
var battles = new[] { 0, 2 * GameData.StepTick }.Select(lead => Play(new LockstepBattle(state, lead))).ToList();
var watch = Stopwatch.StartNew();
var replayHash = battles[0].Replay();
var stepsPerSecond = battles[0].Host.LastLogicTick / GameData.StepTick / watch.Elapsed.TotalSeconds;
if (replayHash != battles[0].Hash)
    faults.Add("The recorded requests gave another battle.");
if (battles[0].Hash != battles[1].Hash)
    faults.Add("Clients that run ahead changed the battle.");

var first = battles[0];
Console.WriteLine(
    FormattableString.Invariant(
        $"{plan.Mode} seed {plan.Seed}: wave {first.Host.GetGameData().Wave}, {first.Host.LastLogicTick / 1000.0} s, winner {first.Host.Result?.WinnerIdUser}, {first.Requests} requests, {first.Refusals} refused, {first.Hash}, {stepsPerSecond:N0} steps/s, {faults.Count} faults"
    )
);
foreach (var fault in faults.Take(10))
    Console.Error.WriteLine(fault.Length > 2000 ? fault[..2000] : fault);
return faults.Count == 0 ? 0 : 1;

LockstepBattle Play(LockstepBattle battle)
{
    battle.Play(untilTick ?? MaxTick, idle ? null : () => Summon(battle));
    if (battle.Host.Result == null && untilTick == null)
        faults.Add("The battle never ended.");
    faults.AddRange(battle.Breaches);
    return battle;
}

// Every second, each player who can pay summons a unit.
static void Summon(LockstepBattle battle)
{
    if (battle.Host.LastLogicTick % 1000 != 0)
        return;

    foreach (var client in battle.Clients)
    {
        if (client.GetPlayerData() is { World: var world } && world.Mana >= world.NextCardCost && client.GetNextSummonIndex() >= 0)
            client.SendPacket(HostMsgType.RequestSummonCard, new RequestSummonCard().ToByteString());
    }
}

void Collect(LogLevel level, string line)
{
    if (level >= LogLevel.Warning)
        faults.Add(line);
}

static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
