namespace Vorn.Tiel.Month;

using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Server;

/// <summary>What a player does who plays a little every day, takes all that is free, and pays nothing.</summary>
internal sealed partial class Life(World world)
{
    private const string Duel = "duel";
    private const string RaceTrack = "race track";
    private const int Attackers = 3;
    private const int AttackerRole = 1;

    /// <summary>A sitting ends with the battle that comes beyond so many seconds.</summary>
    private const int SittingSeconds = 300;

    private readonly HashSet<string> met = [];
    private readonly Dictionary<int, (int Won, int Played)> luck = [];

    /// <summary>What brought the boxes that wait in their places.</summary>
    private readonly string[] boxSources = new string[VictoryBoxes + 1];
    private int nextMode;

    public List<Battle> Battles { get; } = [];

    /// <summary>What the player met for the first time.</summary>
    public List<string> News { get; } = [];

    public int Boxes { get; private set; }
    public int Upgrades { get; private set; }

    /// <summary>Cards that the player asked the clan for, and those that came.</summary>
    public int Wished { get; private set; }
    public int Given { get; private set; }

    private Player Me => world.Me;
    private TableMap Tables => world.Tables;
    private int Now => world.Now;
    private int Arena => Tables.FindArena(Me.Crown);
    private Calendar Calendar => new(world.Server, Me);

    private int Common(string key) => Tables.common.GetInt(key);

    /// <summary>The first lessons as clients report them, with the time that they take.</summary>
    public void TakeLessons()
    {
        foreach (var (step, seconds) in new[] { (1090, 280), (2030, 60), (6030, 320), (7030, 50), (7040, 10) })
        {
            world.Clock.Advance(seconds);
            world.Do("lessons", "user/set-content-step", $$"""{"content_key":"tutorial_main","step":{{step}}}""");
        }
    }

    /// <param name="isLast">Whether the night comes next.</param>
    public void Sit(bool isLast)
    {
        Tend(isLast);
        for (var played = 0; played < SittingSeconds; )
        {
            played += Fight(ChooseMode()).Seconds;
            Tend(isLast);
        }

        if (isLast)
            ChangeQuests();
    }

    private Battle Fight(GameMode mode)
    {
        var (deck, free) = (GetDeck(), FindFreePlaces());
        var battle = world.Play(mode, Name(mode));
        foreach (var slot in free.Except(FindFreePlaces()))
            boxSources[slot] = Name(mode);
        foreach (var id in mode == GameMode.pvp_random ? deck : [])
            luck[id] = (luck.GetValueOrDefault(id).Won + (battle.HasWon ? 1 : 0), luck.GetValueOrDefault(id).Played + 1);
        Battles.Add(battle);
        Meet(First(mode)); // each challenge and each raid has rules of its own
        if (world.Ask("battle/result", $$"""{"id_battle":{{battle.Id}}}""")["extra_data"]?.GetValue("daily_support_box")?.GetInt() == 1)
            Boxes += world.Do(Duel, "user/support-box") ? 1 : 0;
        world.Clock.Advance(20); // results, a look around
        return battle;
    }

    private static string Name(GameMode mode) =>
        mode.HasTag_Challenge()
            ? "challenge"
            : mode.ToRuleType() switch
            {
                RuleType.Pvp => Duel,
                RuleType.Coop => "endless",
                RuleType.Push => "tug of war",
                RuleType.Racetrack => RaceTrack,
                _ => "raid",
            };

    /// <summary>Mostly duels. Each of the other modes that are open gets its turn once in a while, and at once if it is new.</summary>
    private GameMode ChooseMode()
    {
        var open = FindOpenModes().ToArray();
        foreach (var mode in open)
            Meet($"{Name(mode)} open");
        if (Battles.Count % 3 != 2 || open.Length == 0)
            return GameMode.pvp_random;

        var unknown = Array.FindIndex(open, IsNew);
        return unknown >= 0 ? open[unknown] : open[nextMode++ % open.Length];
    }

    private bool IsNew(GameMode mode) => !met.Contains(First(mode));

    private static string First(GameMode mode) => $"first {mode}";

    private IEnumerable<GameMode> FindOpenModes()
    {
        var level = Me.User.Level;
        if (Me.FindTicket("inf") is { Ticket: > 0 })
            yield return GameMode.inf_random;
        if (level >= Common("push_level_min"))
            yield return GameMode.push_random;
        if (level >= Common("racetrack_level_min"))
            yield return GameMode.racetrack_random;
        if (level >= Common("raid_level_min") && Me.Raid.Token >= Common("raid_token_challenge"))
            yield return Me.Raid.RaidId == 1 ? GameMode.raid_random_01 : GameMode.raid_random_02;
        if (level >= Common("challenge_req_user_level") && FindChallenge() is { } challenge)
            yield return challenge;
    }

    /// <summary>One that the player doesn't know, if there is any.</summary>
    private GameMode? FindChallenge()
    {
        GameMode? known = null;
        foreach (var row in Tables.challenge)
        {
            if (Tables.challenge_season.FindCurrent(row.id_challenge, Me.SeasonSpan, Now) is null)
                continue;

            var way = Me.Challenges[(row.id_challenge, row.level, Me.Season)];
            if (!way.Exists)
                world.Do("challenge", "challenge/join", $$"""{"id_challenge":{{row.id_challenge}},"level":{{row.level}}}""");
            way = Me.Challenges[(row.id_challenge, row.level, Me.Season)];
            if (
                way.Losses < row.end_losses
                && Tables.challenge_reward.GetValue(row.id_challenge, row.level, way.Wins + 1, false) is not null
            )
            {
                var mode = GameModeExtension.ToEnum(row.game_mode);
                if (IsNew(mode))
                    return mode;

                known ??= mode;
            }
        }

        return known;
    }

    /// <summary>All that lies between battles.</summary>
    private void Tend(bool isLast)
    {
        world.Ask("user/getInfo");
        TendBoxes(isLast);
        TakeRewards();
        TendClan();
        Choose();
        Shop();
        Raise();
        Choose();
        SetDeck();
        if (Arena > 1)
            Meet($"arena {Arena}");
        if (Me.Season > 1)
            Meet($"season {Me.Season}");
        if (Tables.band.FindBand(Me.Crown) is { league: > 0 })
            Meet("league");
        if (Tables.event_burst.FindCurrent(Me.SeasonSpan, Now) is not null)
            Meet("more gold for some days");
        if (Tables.card_booster_season.FindCurrent(Me.SeasonSpan, Now) is not null)
            Meet($"cards that season {Me.Season} lends");
        foreach (var (good, count) in new[] { (Good.Emoticon, Me.Emoticons.Count), (Good.Battlefield, Me.BattleSkins.Count) })
            if (count > 0)
                Meet($"{good} {count}"); // none is like another
        foreach (var good in Wealth.Goods.Where(good => world.Incomes.Any(income => income.Value.Gained[good] > 0)))
            if (good is not (Good.Gold or Good.Gem or Good.Exp or Good.Common or Good.Soul or Good.Emoticon or Good.Battlefield))
                Meet($"first {good}");
    }

    /// <summary>First the cards of the deck, then the cheapest others, as long as no card of the deck waits for the gold.</summary>
    private void Raise()
    {
        while (true)
        {
            var ready = Me
                .Cards.Keys.Select(id => (Id: id, Card: Me.Cards[id]))
                .Where(card => card.Card.Level > 0)
                .Select(card =>
                    (card.Id, card.Card.Count, Next: Tables.card_lv.GetValue(Tables.card[card.Id].grade, card.Card.Level + 1, false))
                )
                .Where(card => card.Next is { } next && card.Count >= next.req_card)
                .OrderBy(card => !GetDeck().Contains(card.Id))
                .ThenBy(card => card.Next!.req_gold)
                .ToArray();
            if (
                ready.Length == 0
                || Me.User.Gold < ready[0].Next!.req_gold
                || !world.Do("card levels", "card/upgrade", $$"""{"id_card":{{ready[0].Id}}}""")
            )
                break;

            Upgrades++;
        }

        foreach (var idRune in Me.Runes.Keys)
        {
            var (row, rune) = (Tables.rune[idRune], Me.Runes[idRune]);
            if (
                GetDeck().Contains(row.id_card)
                && Me.Cards[row.id_card].Level >= Tables.rune_slot[row.type].unlock_lv
                && Tables.rune_lv.GetValue(row.type, rune.Level + 1, false) is { } next
                && rune.Count >= next.req_rune
                && Me.User.Gold >= next.req_gold
            )
                world.Do("rune levels", "rune/upgrade", $$"""{"id_rune":{{idRune}}}""");
        }
    }

    /// <summary>The highest units, with three attackers and one champion at most, the highest tower, and masteries from the first line on.</summary>
    private void SetDeck()
    {
        var owned = Me
            .Cards.Keys.Where(id => Me.Cards[id].Level > 0)
            .Select(id => Tables.card[id])
            .OrderByDescending(card => Me.Cards[card.id_card].Level + GetTrust(card.id_card))
            .ThenByDescending(card => card.grade)
            .ThenBy(card => card.id_card)
            .ToArray();
        var units = owned.Where(card => card.type == (int)CardType.Unit).ToList();
        foreach (var champion in units.Where(card => card.grade == 5).Skip(1).ToArray())
            units.Remove(champion);

        // Fewer attackers don't hold the road.
        var attackers = units.Where(card => card.unit_role == AttackerRole).Take(Attackers).ToArray();
        var deck = Me.Decks[1];
        var changes = new Dictionary<string, int>();
        Change("tower", deck.Tower, owned.First(card => card.type == (int)CardType.Tower).id_card);
        foreach (var (place, card) in attackers.Concat(units.Except(attackers)).Take(DeckRecord.UnitCount).Index())
            Change($"d{place + 1:00}", deck.Units[place + 1], card.id_card);

        var left = Me.User.Level - 1;
        foreach (var line in Tables.mastery.GroupBy(row => row.line).OrderBy(line => line.Key))
        {
            var points = Math.Min(left, PresetSync.PointsForMasteryLine.ElementAtOrDefault(line.Key - 1) is > 0 and var most ? most : left);
            foreach (var row in line)
                Change($"m{row.slot:00}", deck.Masteries[row.slot], row == line.First() ? points : 0);
            if (points > 0)
                Meet($"masteries {line.Key}");
            left -= points;
        }

        if (changes.Count > 0)
            world.Do(
                "deck",
                "preset/sync",
                $$"""{"preset_sync":{"id_preset":1,"preset":{"p|1":{{System.Text.Json.JsonSerializer.Serialize(changes)}} } } }"""
            );

        void Change(string key, int before, int after)
        {
            if (before != after)
                changes[key] = after;
        }
    }

    /// <summary>With what keeps losing one plays no more, though it be two levels higher.</summary>
    private double GetTrust(int idCard) => luck.GetValueOrDefault(idCard) is var (won, played) ? 4 * ((won + 3.0) / (played + 6) - 0.5) : 0;

    public double DeckLevel => GetDeck().Average(id => Me.Cards[id].Level);

    private int[] GetDeck() => [Me.Decks[1].Tower, .. Enumerable.Range(1, DeckRecord.UnitCount).Select(place => Me.Decks[1].Units[place])];

    private void Meet(string what)
    {
        if (met.Add(what))
            News.Add(what);
    }
}
