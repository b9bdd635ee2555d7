namespace Vorn.Tiel.Host.Deeds;

using System.Globalization;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;

/// <summary>
/// How to measure what comes of a deed, told in words of the <see cref="Vocabulary"/>: "damage of 8 / stars", "chance of 2 units",
/// "time of monsters' speed", "less rival mana".
/// </summary>
public sealed class Measure
{
    private const int Tries = 500;
    private const int LeastTries = 100;

    /// <summary>Long deeds are tried less often, so that all tries of one take no more than so many ticks.</summary>
    private const int Patience = 5_000_000;

    /// <summary>Enough for what happens often.</summary>
    private const int FewTries = 20;

    /// <summary>A chance lies further off than this in one case of fifteen thousand.</summary>
    private const double Deviations = 4;

    /// <summary>What shots and steps add to times, and to the first of them what it takes to come and to go.</summary>
    private const double TimeSlack = 0.4;
    private const double StartSlack = 1;

    private static readonly string[] Ways =
    [
        "chance of",
        "time of",
        "time to",
        "time between",
        "step of",
        "at best",
        "at first",
        "at last",
    ];

    private readonly bool isExtra;
    private readonly string way = "";
    private readonly Vocabulary.Word word;
    private readonly bool isRival;
    private readonly bool isLess;
    private readonly int? cell;
    private readonly int least;
    private readonly bool isNone;
    private readonly bool isExact;
    private readonly string[] divisors;

    /// <exception cref="FormatException">Names the word that nobody knows.</exception>
    public Measure(string text)
    {
        var parts = text.Split('/', StringSplitOptions.TrimEntries);
        (text, divisors) = (parts[0], parts[1..]);
        if (
            divisors.FirstOrDefault(static d =>
                d is not ("stars" or "hits" or "critical hits" or "kin") && !double.TryParse(d, CultureInfo.InvariantCulture, out _)
            ) is
            { } divisor
        )
            throw new FormatException($"expected a number, 'stars', 'hits' or 'kin' after /, not '{divisor}'");

        isExtra = Take("extra");
        if (Array.Find(Ways, candidate => Take(candidate)) is { } found)
            way = found;
        isNone = Take("no");
        isExact = Take("just");
        if (text.Split(' ', 2) is [var number, var rest] && int.TryParse(number, CultureInfo.InvariantCulture, out least))
            text = rest;
        isLess = Take("less");
        isRival = Take("rival");
        if (text.Split(" of ") is [var before, var place] && int.TryParse(place, CultureInfo.InvariantCulture, out var index))
            (text, cell) = (before, index);
        word =
            Vocabulary.Words.TryGetValue(text, out var known) ? known
            : DeedFile.TryFindCard(text, out var card) ? (_, units) => new(units.Count(unit => unit.IdCard == card))
            : throw new FormatException($"no measure '{text}'; there are {string.Join(", ", Vocabulary.Words.Keys)}");

        bool Take(string start)
        {
            var isThere = text.StartsWith($"{start} ", StringComparison.Ordinal);
            if (isThere)
                text = text[(start.Length + 1)..];
            return isThere;
        }
    }

    /// <summary>Does the deed, as often as needed.</summary>
    public Reading Take(Deed deed, Trial trial)
    {
        var reading = TakeAll(deed, trial);
        if (!isExtra)
            return reading;

        var (value, slack) = TakeAll(deed, trial with { SpecialRune = 0 });
        return new Reading(reading.Value - value, reading.Slack + slack);
    }

    private Reading TakeAll(Deed deed, Trial trial)
    {
        var tries = Math.Clamp(Patience / deed.Length, LeastTries, Tries);
        var (value, slack) = way switch
        {
            "chance of" when isExact => Share(Play().Count(run => run.Last.Value == least), tries),
            "chance of" => Share(Play(HasHappened).Count(run => HasHappened(run) != isNone), tries),
            "at best" => Play().MaxBy(static run => run.Most.Value).Most,
            _ when divisors.Contains("hits") => Play() is var all
                ? Share(all.Sum(static run => run.Most.Value), all.Sum(static run => run.Hits))
                : default,
            _ when divisors.Contains("critical hits") => Play() is var all
                ? Share(all.Sum(static run => run.Most.Value), all.Sum(static run => run.CriticalHits))
                : default,
            _ when divisors.Contains("kin") => Play() is var all
                ? Share(all.Sum(static run => run.Last.Value), all.Sum(static run => run.Kin))
                : default,
            "time of" => new Reading(WatchUntilItHappens().Steps * GameData.StepTick / 1000.0, TimeSlack),
            "time to" => new Reading(WatchUntilItHappens().First / 1000.0, StartSlack),
            "time between" => new Reading(Watch(deed, trial, 1).Pause / 1000.0, TimeSlack),
            "step of" => Watch(deed, trial, 1).Step,
            "at first" => Watch(deed, trial, 1).Earliest.GetValueOrDefault(),
            "at last" => Watch(deed, trial, 1).Last,
            _ => Watch(deed, trial, 1).Most,
        };
        foreach (var divisor in divisors.Where(static d => d is not ("hits" or "critical hits" or "kin")))
        {
            var number = divisor == "stars" ? trial.Star : double.Parse(divisor, CultureInfo.InvariantCulture);
            (value, slack) = (value / number, slack / number);
        }

        return new Reading(value, slack);

        Outcome WatchUntilItHappens() =>
            Enumerable.Range(1, FewTries).Select(seed => Watch(deed, trial, seed)).FirstOrDefault(static run => run.Steps > 0);

        Outcome[] Play(Func<Outcome, bool>? isEnough = null) =>
            [.. Enumerable.Range(1, tries).AsParallel().Select(seed => Watch(deed, trial, seed, isEnough))];

        bool HasHappened(Outcome run) => run.Most.Value >= Math.Max(least, 0.001);
    }

    /// <summary>In percent, with the room that chance needs.</summary>
    private static Reading Share(double times, double tries)
    {
        var share = times / Math.Max(1, tries);
        return new(share * 100, Deviations * 100 * Math.Sqrt(Math.Max(share * (1 - share), 0.01) / Math.Max(1, tries)));
    }

    /// <param name="deed">What is done.</param>
    /// <param name="trial">The state of the card.</param>
    /// <param name="seed">Of the battle's chance.</param>
    /// <param name="isEnough">Whether nothing that still comes could change the result.</param>
    private Outcome Watch(Deed deed, Trial trial, int seed, Func<Outcome, bool>? isEnough = null)
    {
        var run = new DeedRun(deed, trial, seed);
        var side = isRival ? run.Rival : run.Own;
        var outcome = new Outcome(default, null, default, 0, -1, 0, default, 0, 0, 0);
        var cells = cell is { } index ? [side.Cells[index]] : side.Cells;
        var lastRise = 0;
        run.Play(Look, () => isEnough?.Invoke(outcome) == true);
        List<DeedHit> hits = [.. run.Own.Hits, .. run.Rival.Hits];
        return outcome with
        {
            Hits = hits.Count(static hit => hit.Card != 0),
            CriticalHits = hits.Count(static hit => hit.IsCritical),
            Kin = side.Units.Count(unit => ConstSummary.GetOriginIdCard(unit.IdCard) == deed.CardId),
        };

        void Look()
        {
            var (value, slack) = word(side, cells);
            if (isLess)
                value = -value;
            if (outcome.Earliest is not null && value > outcome.Last.Value)
            {
                outcome = outcome with { Pause = lastRise == 0 ? 0 : run.Time - lastRise, Step = new(value - outcome.Last.Value, slack) };
                lastRise = run.Time;
            }

            outcome = outcome with { Earliest = outcome.Earliest ?? new(value, slack), Last = new(value, slack) };
            if (value > outcome.Most.Value)
                outcome = outcome with { Most = new(value, slack) };
            if (value > slack && value >= least)
                outcome = outcome with { Steps = outcome.Steps + 1, First = outcome.First < 0 ? run.Time : outcome.First };
        }
    }

    /// <param name="Most">The most that it came to.</param>
    /// <param name="Earliest">What it was at first.</param>
    /// <param name="Last">What it was in the end.</param>
    /// <param name="Steps">For how many steps it was there.</param>
    /// <param name="First">After how many ticks it was there for the first time; -1 for never.</param>
    /// <param name="Pause">How many ticks lay between the last two times that it rose.</param>
    /// <param name="Step">By how much it rose the last time.</param>
    /// <param name="Hits">How many shots hit monsters.</param>
    /// <param name="CriticalHits">How many of them were critical.</param>
    /// <param name="Kin">How many units of the card stand there in the end, with those into which it turns when it comes.</param>
    private readonly record struct Outcome(
        Reading Most,
        Reading? Earliest,
        Reading Last,
        int Steps,
        int First,
        int Pause,
        Reading Step,
        int Hits,
        int CriticalHits,
        int Kin
    );
}
