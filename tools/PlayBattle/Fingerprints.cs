namespace Vorn.Tiel.Host.Lockstep;

using System.Globalization;
using System.Runtime.CompilerServices;
using Vorn.CommonData.Enum;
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

    private static string Home => Path.GetDirectoryName(Here())!;
    private static string KeptFile => Path.Join(Home, "fingerprints.txt");
    private static string RevisionFile => Path.Join(Home, "../../src/Battle/Records/revision.txt");

    /// <summary>The lines that were taken over last: the revision, then each mode with its hashes.</summary>
    public static IReadOnlyList<string> Kept => File.ReadAllLines(KeptFile);

    /// <summary>Plays the battles. The players act at random, so that a cleverer computer player changes nothing.</summary>
    public static IReadOnlyList<string> Take() =>
        [
            $"revision {HostRevision.GetRevision()}",
            .. Modes.AsParallel().AsOrdered().Select(static mode => $"{mode} {string.Join(' ', Decks.Select(deck => Play(mode, deck)))}"),
        ];

    /// <summary>Takes new hashes over and raises the revision, if battles go differently now.</summary>
    /// <returns>The lines that changed.</returns>
    public static IReadOnlyList<string> TakeOver()
    {
        var taken = Take();
        var kept = Kept;
        var changes = taken.Skip(1).Except(kept).ToArray();
        if (changes.Length == 0)
            return changes;

        var revision = int.Parse(kept[0].Split(' ')[1], CultureInfo.InvariantCulture) + 1;
        File.WriteAllText(RevisionFile, $"{revision}\n");
        File.WriteAllLines(KeptFile, [$"revision {revision}", .. taken.Skip(1)]);
        return changes;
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

    private static string Here([CallerFilePath] string path = "") => path;
}
