namespace Vorn.Tiel.Host.Lockstep;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;

/// <summary>Battles of every kind, in which each card and tower gets its turn.</summary>
public static class BattleSeries
{
    /// <summary>A mode of each kind: the others differ only in who plays whom, or in a card that one must bring.</summary>
    public static readonly GameMode[] Modes =
    [
        GameMode.test_single,
        GameMode.pvp_random,
        GameMode.challenge_mana_cap_00,
        GameMode.challenge_mana_cap_01,
        GameMode.challenge_mob_rush_mana_kill_01,
        GameMode.challenge_boss_rush_01,
        GameMode.challenge_death_over_time,
        GameMode.challenge_star_down_over_time,
        GameMode.inf_random,
        GameMode.inf_hard_random,
        GameMode.raid_random_01,
        GameMode.raid_random_02,
        GameMode.racetrack_random,
        GameMode.push_random,
        GameMode.test_multi,
    ];

    private static readonly IReadOnlyList<string>[] Bots =
    [
        ["AlphaD", "BetaD"],
        ["BetaD", "AlphaD"],
        [LockstepBattle.RandomName],
        ["AlphaD"],
    ];

    /// <summary>In this arena every boss comes.</summary>
    private const int Crowns = 5000;

    /// <summary>For what hardly ever happens in others: whoever cheats can pay for all skills, and makes them all.</summary>
    private static readonly BattlePlan[] Rarities =
    [
        // A fallen tower is helped up.
        Cheat(GameMode.racetrack_random, [14067, 14068, 11001, 11002, 14008]),
        // Skills of the dearest cards.
        Cheat(GameMode.pvp_random, [15001, 15005, 15002, 14053, 14026]),
        Cheat(GameMode.inf_random, [15003, 15004, 14013, 14053, 14067]),
        // Stars that wander along a line meet shields that throw them back.
        Cheat(GameMode.pvp_random, [14053, 14026, 14069, 11001, 11008]) with
        {
            Seed = 6,
        },
        // Hearts to which a count gave stars are merged.
        Cheat(GameMode.pvp_random, [14045, 14048, 14049, 14068, 11001]),
        // Fires stand in line before a monk, a tower's rune works on what the tower changes, and wishes are left when the well goes.
        Cheat(GameMode.pvp_random, [14017, 14019, 14062, 11001, 11008]) with
        {
            Tower = 24007,
        },
        // Shots that kill units meet shields that throw back, and masks that have grown up earn their tower another one.
        Cheat(GameMode.pvp_random, [14034, 14026, 14069, 14063, 11001]) with
        {
            Seed = 4,
            Tower = 24009,
        },
        Cheat(GameMode.pvp_random, [14034, 14069, 13023, 11001, 11008]) with
        {
            Seed = 3,
            Tower = 24009,
        },
    ];

    /// <param name="mode">Only this mode.</param>
    /// <param name="seeds">Battles of each mode for each pair of players.</param>
    /// <param name="players">Only these players.</param>
    public static List<BattlePlan> Create(GameMode? mode, int seeds, IReadOnlyList<string>? players = null)
    {
        var cards = Tables.Card.Where(row => row.type == (int)CardType.Unit && row.hide == 0).Select(row => row.id_card).ToArray();
        var towers = Tables.Card.Where(row => row.type == (int)CardType.Tower && row.hide == 0).Select(row => row.id_card).ToArray();
        var plans = new List<BattlePlan>();
        for (var seed = 1; seed <= seeds; seed++)
        {
            foreach (var played in mode is { } only ? [only] : Modes)
            {
                foreach (var bots in players is { } given ? [given] : Bots)
                    plans.Add(
                        new BattlePlan
                        {
                            Mode = played,
                            Seed = seed,
                            Bots = bots,
                            Cards = Take(cards, 5, plans.Count * 2),
                            OpCards = Take(cards, 5, plans.Count * 2 + 1),
                            Tower = Take(towers, 1, plans.Count * 2)[0],
                            OpTower = Take(towers, 1, plans.Count * 2 + 1)[0],
                            Crowns = Crowns,
                            OpIdUser = plans.Count % 2 == 0 ? 2 : -2,
                            Runes = plans.Count % 3 == 0,
                        }
                    );
            }
        }

        if (mode == null && players == null)
            plans.AddRange(Rarities);
        return plans;
    }

    /// <summary>Some cards. All come in turn, and every round through them puts them together in another way.</summary>
    private static int[] Take(int[] cards, int size, int index)
    {
        var decks = cards.Length / size;
        var shuffled = cards.ToArray();
        new Random(index / decks).Shuffle(shuffled);
        return shuffled.AsSpan(index % decks * size, size).ToArray();
    }

    private static BattlePlan Cheat(GameMode mode, int[] cards) =>
        new()
        {
            Mode = mode,
            Bots = [LockstepBattle.CheatName],
            Cards = cards,
            Level = 30,
            Crowns = Crowns,
            Runes = true,
        };
}
