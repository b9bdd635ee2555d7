using System.Globalization;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Deeds;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.Settings;

const string Usage = """
    Plays battles without a picture and reports whatever breaks their rules, one line a battle.

    PlayBattle [--mode test_single] [--seed 1] [--bots AlphaD/BetaD | Random | Cheat | summon | none] [--cards 11001,11007,11008,11009,13015]
               [--tower 21002] [--level 11] [--runes] [--crowns 0] [--op-user 2] [--until SECONDS] [--trace]
        One battle. After a slash comes what the second player has, if that is something else. Fewer than five cards get others beside them.
        "Random" tries anything, "Cheat" with a developer's means, "summon" only summons, "none" lets nobody play.
        --trace shows what the host said before the first fault.
    PlayBattle --all [--mode pvp_random] [--bots Random] [--seeds 3] [--jobs 2] [--until SECONDS]
        Every mode, or one, with all kinds of players and changing decks, and at the end what never happened.
    PlayBattle --noise 1000000 [--all | --mode pvp_random] [--cards ...] [--jobs 2]
        So many steps of battles in which everybody sends nonsense.
    PlayBattle --deed 14014 [--level 11] [--star 3] [--seed 1] [--special-rune 1] [--mode pvp_random]
        What comes of the deeds in a card's file: what each word of the vocabulary has to say, and what the card's window promises beside
        what is measured.
    PlayBattle --fingerprints
        Takes over that battles go differently now: new hashes, and a new revision of the rules.
    """;

var plan = new BattlePlan { Bots = ["summon"] };
var all = false;
var seeds = 3;
var noisySteps = 0;
var jobs = 2;
var trace = false;
var takeOver = false;
var deed = 0;
var star = 1;
var specialRune = 0;
int? untilTick = null;
GameMode? mode = null;
string[]? players = null;
for (var i = 0; i < args.Length; i++)
{
    switch (args[i])
    {
        case "--all":
            all = true;
            break;
        case "--trace":
            trace = true;
            break;
        case "--fingerprints":
            takeOver = true;
            break;
        case "--deed" when ++i < args.Length:
            deed = Number(args[i]);
            break;
        case "--star" when ++i < args.Length:
            star = Number(args[i]);
            break;
        case "--special-rune" when ++i < args.Length:
            specialRune = Number(args[i]);
            break;
        case "--runes":
            plan = plan with { Runes = true };
            break;
        case "--idle":
            plan = plan with { Bots = ["none"] };
            break;
        case "--noise" when ++i < args.Length:
            noisySteps = Number(args[i]);
            break;
        case "--seeds" when ++i < args.Length:
            seeds = Number(args[i]);
            break;
        case "--jobs" when ++i < args.Length:
            jobs = Number(args[i]);
            break;
        case "--until" when ++i < args.Length:
            untilTick = Number(args[i]) * 1000;
            break;
        case "--mode" when ++i < args.Length && Enum.TryParse<GameMode>(args[i], out var parsed):
            mode = parsed;
            plan = plan with { Mode = parsed };
            break;
        case "--bots" when ++i < args.Length:
            players = args[i].Split('/');
            plan = plan with { Bots = players };
            break;
        case "--cards" when ++i < args.Length:
            var decks = Array.ConvertAll(args[i].Split('/'), deck => BattlePlan.FillDeck(Array.ConvertAll(deck.Split(','), Number)));
            plan = plan with { Cards = decks[0], OpCards = decks.Length > 1 ? decks[1] : null };
            break;
        case "--seed" when ++i < args.Length:
            plan = plan with { Seed = Number(args[i]) };
            break;
        case "--tower" when ++i < args.Length:
            var towers = Array.ConvertAll(args[i].Split('/'), Number);
            plan = plan with { Tower = towers[0], OpTower = towers.Length > 1 ? towers[1] : null };
            break;
        case "--level" when ++i < args.Length:
            plan = plan with { Level = Number(args[i]) };
            break;
        case "--crowns" when ++i < args.Length:
            plan = plan with { Crowns = Number(args[i]) };
            break;
        case "--op-user" when ++i < args.Length:
            plan = plan with { OpIdUser = Number(args[i]) };
            break;
        default:
            Console.Error.WriteLine(Usage);
            return 2;
    }
}

Tables.Replace(ContentTables.Load());
var replays = Directory.CreateTempSubdirectory("replays");
BaseReplayData.SaveDirPath = replays.FullName;
try
{
    return takeOver ? TakeOver()
        : deed != 0 ? TellDeeds()
        : noisySteps > 0 ? PlayNoise()
        : all ? PlayAll()
        : PlayOne();
}
finally
{
    replays.Delete(recursive: true);
}

static int TakeOver()
{
    HostLogger.SetLogger(static (_, _) => { }, static (_, _, _) => { });
    var changes = Fingerprints.TakeOver();
    Console.WriteLine(changes.Count == 0 ? "Battles go as they did." : $"Battles go differently with {string.Join(", ", changes)}.");
    return 0;
}

int TellDeeds()
{
    HostLogger.SetLogger(static (_, _) => { }, static (_, _, _) => { });
    foreach (var told in DeedFile.Read(deed).Deeds.Where(told => told.IsSpecial == specialRune > 0))
        DeedStory.Tell(new DeedRun(told.Deed, new Trial(plan.Level, star, specialRune, mode ?? told.Mode), plan.Seed), Console.Out);

    Console.WriteLine();
    var tables = new TableFacade(new TableSetting("", CacheSetting.Instance.KEY_128), null!);
    ContentTables.Fill(tables.GetTableMap());
    var promises = Promise.FindAll(DeedFile.Read(deed), tables).AsParallel().AsOrdered().Select(static promise => promise.Try()).ToList();
    promises.ForEach(static tried => Console.WriteLine(tried.Line));
    return promises.TrueForAll(static tried => tried.IsKept) ? 0 : 1;
}

int PlayNoise()
{
    var plans = all ? BattleSeries.Modes.Select(played => plan with { Mode = played }).ToArray() : [plan];
    var (faults, refusals) = NoisyBattle.Play(plans, noisySteps, jobs);
    Console.WriteLine($"{noisySteps} noisy steps: {refusals.Values.Sum()} refusals with {refusals.Count} codes, {faults.Count} faults");
    PrintFaults(faults);
    return faults.Count == 0 ? 0 : 1;
}

int PlayOne()
{
    var summon = plan.Bots is ["summon"];
    var report = BattleRun.Play(
        plan with
        {
            Bots = plan.Bots is ["summon"] or ["none"] ? [] : plan.Bots,
        },
        untilTick,
        summon ? Summon : null
    );
    Print(report);
    if (trace && !report.IsSound)
        Console.WriteLine(string.Join('\n', report.Trace));
    return report.IsSound ? 0 : 1;
}

int PlayAll()
{
    var coverage = new Coverage();
    var reports = BattleSeries
        .Create(mode, seeds, players)
        .AsParallel()
        .WithDegreeOfParallelism(jobs)
        .Select(battle =>
        {
            var report = BattleRun.Play(battle, untilTick, null, coverage);
            lock (coverage)
                Print(report);
            return report;
        })
        .ToList();

    Console.WriteLine();
    foreach (var unused in coverage.List().Where(row => row.Count == 0).GroupBy(row => row.Kind))
        Console.WriteLine($"Never seen, {unused.Key}: {string.Join(", ", unused.Select(row => row.Name))}");
    var sound = reports.Count(report => report.IsSound);
    Console.WriteLine($"{reports.Count} battles: {sound} sound, {reports.Count - sound} faulty");
    return sound == reports.Count ? 0 : 1;
}

static void Print(BattleReport report)
{
    Console.WriteLine(report);
    if (report.IsSound)
        return;

    PrintFaults(report.Faults);
    Console.WriteLine($"    {report.Faults.Count} faults. Again: PlayBattle {report.Plan}");
}

static void PrintFaults(IReadOnlyList<string> faults)
{
    foreach (var fault in faults.Distinct().Take(5))
        Console.WriteLine($"    {(fault.Length > 1500 ? fault[..1500] : fault)}");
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

static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
