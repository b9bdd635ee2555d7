namespace Vorn.Tiel.Host.Lockstep;

using System.Runtime.CompilerServices;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Deeds;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// What the host told its clients in some short battles, as hashes beside the revision of the rules. Replays rely on battles that go
/// as they did: where the hashes change, the revision must.
/// </summary>
public static class Fingerprints
{
    private static readonly GameMode[] Modes =
    [
        GameMode.test_single,
        GameMode.pvp_random,
        GameMode.challenge_mana_cap_00,
        GameMode.inf_random,
        GameMode.raid_random_01,
        GameMode.racetrack_random,
        GameMode.push_random,
    ];

    private static readonly int[][] Decks =
    [
        [11001, 11007, 11008, 11009, 13015],
        [11011, 11018, 11019, 11020, 11095],
        [14051, 14052, 14053, 14054, 14055],
    ];

    /// <summary>Of the cards whose deeds are done.</summary>
    private const int Level = 11;
    private const int Star = 2;
    private const int TicksPerState = 1000;

    private static string Home => Path.GetDirectoryName(Here())!;
    private static string KeptFile => Path.Join(Home, "fingerprints.txt");
    private static string RevisionFile => Path.Join(Home, "../../src/Battle/Records/revision.txt");

    /// <summary>The lines that were taken over last: the revision, then each mode and each deed with its hashes.</summary>
    public static IReadOnlyList<string> Kept => File.ReadAllLines(KeptFile);

    /// <summary>
    /// Plays battles in all modes, and the deeds of all cards. The players act at random, so that a cleverer computer player changes
    /// nothing.
    /// </summary>
    public static IReadOnlyList<string> Take() =>
        [
            $"revision {HostRevision.GetRevision()}",
            .. Modes.AsParallel().AsOrdered().Select(static mode => $"{mode} {string.Join(' ', Decks.Select(deck => Play(mode, deck)))}"),
            .. DeedFile
                .All.AsParallel()
                .AsOrdered()
                .SelectMany(static file => file.Deeds.Select(told => $"{file.Name}/{HashWords(told)} {Play(told)}")),
        ];

    /// <summary>
    /// The modes and cards with which battles go differently now. New ones, and deeds that are told in other words, have no battles that
    /// anybody could remember.
    /// </summary>
    public static IReadOnlyList<string> FindChanges(IReadOnlyList<string> taken)
    {
        var kept = Kept.Select(static line => line.Split(' ', 2)).ToLookup(static line => line[0], static line => line[^1]);
        return
        [
            .. (
                from line in taken.Skip(1)
                let words = line.Split(' ', 2)
                where kept.Contains(words[0]) && !kept[words[0]].Contains(words[1])
                select words[0].Split('/')[0]
            ).Distinct(),
        ];
    }

    /// <summary>
    /// Takes new hashes over and raises the revision, if battles go differently now. Where git finds conflicts in the two files, this
    /// resolves them.
    /// </summary>
    /// <returns>With which modes and cards they do.</returns>
    public static IReadOnlyList<string> TakeOver()
    {
        var taken = Take();
        var changes = FindChanges(taken);
        var revisions = File.ReadLines(RevisionFile).Select(static line => int.TryParse(line, out var number) ? number : 0);
        var revision = revisions.Max() + (changes.Count > 0 ? 1 : 0);
        File.WriteAllText(RevisionFile, $"{revision}\n");
        File.WriteAllLines(KeptFile, [$"revision {revision}", .. taken.Skip(1)]);
        return changes;
    }

    private static string HashWords(TrialDeed told)
    {
        var hash = new DifferenceHash();
        hash.Add(ByteString.CopyFromUtf8($"{told.Deed} {told.IsSpecial}{(told.Mode == GameMode.pvp_random ? "" : told.Mode)}"));
        return hash.ToString()[..4];
    }

    private static string Play(GameMode mode, int[] deck)
    {
        var plan = new BattlePlan
        {
            Mode = mode,
            Cards = deck,
            Runes = true,
        };
        var battle = new LockstepBattle(plan.CreateState(), 0);
        battle.AddBots([LockstepBattle.RandomName], plan.Seed);
        battle.Play(120_000);
        return battle.Hash;
    }

    /// <summary>Host and client must agree on what a card does.</summary>
    private static string Play(TrialDeed told)
    {
        var trial = new Trial(Level, Star, told.IsSpecial ? 1 : 0, told.Mode);
        var battle = new LockstepBattle(DeedRun.CreatePlan(told.Deed, trial, 1).CreateState(), 0) { StepsPerComparison = 10 };
        battle.Host.GetGameRule().ProcessWave = false;
        var hash = new DifferenceHash();
        foreach (var tick in DeedRun.Play(battle.Host, told.Deed, Star, () => battle.Play(battle.Host.LastLogicTick + GameData.StepTick)))
        {
            // Clients reckon damage by themselves, so that the host doesn't tell it.
            if (tick % TicksPerState == 0)
                hash.Add(battle.Outcome.ToByteString());
        }

        return battle.Breaches.Count == 0
            ? hash.ToString()
            : throw new InvalidOperationException($"Host and client disagree on the deed of card {told.Deed.CardId}: {battle.Breaches[0]}");
    }

    private static string Here([CallerFilePath] string path = "") => path;
}
