namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;
using Vorn.Tiel.UI.Samples;

/// <summary>
/// Clicks twice on whatever can be pressed, on every page and in every window, and finds what the server was asked for by the second click:
/// nobody wants to pay, to delete or to confirm what the first one has just brought there.
/// </summary>
internal sealed partial class DoubleClickTrial(Stage stage, Action runFrame) : MainScreenTrial(stage, runFrame), IHttpLogger
{
    private const int FramesToOpen = 16;

    /// <summary>The longest chain of requests and movements that a click begins.</summary>
    private const int FramesToEnd = 24;
    private const int MostFramesToEnd = 200;

    /// <summary>A window without an end, such as one that leads to others, is left after so many clicks.</summary>
    private const int MostClicksInAWindow = 60;

    /// <summary>Seconds between both clicks; systems count up to half a second.</summary>
    private static readonly double[] Gaps = [0.1, 0.2, 0.35, 0.45];

    /// <summary>What leads away comes last: behind a question, or in a window, may be more.</summary>
    private static readonly string[] WaysOut = ["close", "closeButton", "closeArea", "cancelButton", "noButton", "keepButton"];

    /// <summary>Notches of the wheel that bring the next part of a page in sight, and how often it may have one.</summary>
    private const int Notches = 4;
    private const int MostTurns = 5;

    private readonly HashSet<string> clicked = [];
    private readonly List<string> requests = [];

    /// <summary>What a first click brought about where the second one met nothing, by its place: how often which request.</summary>
    private readonly Dictionary<string, Dictionary<string, int>> alone = [];
    private readonly List<Suspicion> suspicions = [];
    private string trail = "";
    private int clicks;

    protected override string Trail => trail;

    /// <summary>The pages of the main screen, and all windows that can be looked at by name.</summary>
    private static IEnumerable<(string Name, Func<Context, Task> Open)> Places =>
        Enum.GetValues<ENavigationType>()
            .Where(static page => page != ENavigationType.Undefined)
            .Distinct()
            .Select(static page => ($"{page}", Turn(page)))
            .Concat(SampleScenes.All.Where(static sample => !Strange().IsMatch(sample.Name)));

    /// <summary>As each of the players, so often, with other times between the clicks.</summary>
    /// <returns>Whether all went well.</returns>
    public bool PlayAll(int rounds) =>
        Enumerable.Range(0, rounds).All(round => PlayAll(TrialAccount.All, player => Play(player, round, static _ => true)));

    /// <param name="isWanted">Chooses among pages and windows, by name.</param>
    /// <returns>What went wrong.</returns>
    public IReadOnlyList<string> Play(TrialAccount player, int round, Func<string, bool> isWanted)
    {
        (clicks, trail) = (round, "");
        clicked.Clear();
        suspicions.Clear();
        if (!Become(player))
            return Faults;

        foreach (var (name, open) in Places)
            if (isWanted(name))
                ClickThrough(name, open);
        foreach (var suspicion in suspicions.Where(IsFounded))
            Blame($"{suspicion}");
        return Faults;
    }

    void IHttpLogger.Log(string message)
    {
        if (Request().Match(message) is { Success: true, Value: var name } && !OnlyAsks().IsMatch(name))
            requests.Add(name);
    }

    /// <summary>Windows with made-up goods ask the server for what it doesn't know.</summary>
    protected override void Watch(LogLine line) { }

    private static Func<Context, Task> Turn(ENavigationType page) =>
        services =>
        {
            services.Resolve<INavigationOutGameModel>()!.RequestSelect(page);
            return Task.CompletedTask;
        };

    /// <summary>Opens it again and again, until there is nothing new to click on.</summary>
    private void ClickThrough(string place, Func<Context, Task> open)
    {
        var left = MostClicksInAWindow;
        for (var before = left + 1; left > 0 && left < before; )
        {
            before = left;
            trail = place;
            if (!WaitFor("the way to the battles", () => CanTap("playPvPButton"), TurnToBattles))
                return;

            HttpManager.Instance.AddHttpLogger(this); // another login forgets it
            var (screen, home) = (Stage.Contexts.Get("outgame"), Presenters.ToHashSet());
            Open(open).FireAndForget();
            Run(FramesToOpen);
            for (var turns = 0; left > 0 && turns < MostTurns && IsHome; turns++)
            {
                while (left > 0 && IsHome && FindNext() is var (path, at))
                {
                    trail = $"{place}: {path}";
                    ClickTwice(path, at);
                    left--;
                }

                Stage.Pointer.Wheel(Stage.Canvases.Size / 2, new Vector2(0, -Notches));
                Run(FramesToOpen);
            }

            if (IsHome && Stage.Contexts.Find("outgame") == screen)
                foreach (var presenter in Presenters)
                    if (!home.Contains(presenter) && presenter.IsShow) // one may go with another
                        presenter.Hide();
        }
    }

    /// <summary>What is wrong with it is known afterwards.</summary>
    private async Task Open(Func<Context, Task> open) => await open(Stage.Contexts.Get("outgame"));

    private PresenterBase[] Presenters =>
        [
            .. Stage
                .Scenes.Open.Append(Stage.Scenes.Kept)
                .SelectMany(static scene => scene.Roots)
                .SelectMany(static root => root.GetComponentsInChildren<PresenterBase>())
                .Where(static presenter => presenter.IsShow),
        ];

    private (string Path, Vector2 At)? FindNext()
    {
        foreach (var part in Hand.Parts.OrderBy(static part => WaysOut.Contains(part.Object.Name)))
            if (
                part.Object.GetComponent<IPressTarget>() != null
                && Hand.IsOnTop(part, out var at)
                && GetPath(part.Transform) is var path
                && clicked.Add(path + Question(part))
            )
                return (path, at);

        return null;
    }

    /// <summary>All questions have the same buttons.</summary>
    private static string Question(Graphic part) =>
        part.Object.GetComponentInParent<SystemPopupRoot>()?.Object.GetComponentInChildren<Label>()?.Text ?? "";

    private void ClickTwice(string path, Vector2 at)
    {
        var gap = Gaps[clicks++ % Gaps.Length];
        requests.Clear();
        var begin = Stage.Time.RealNow;
        if (!IsMet(at, out var first) && first != null)
            return; // it only stopped what moved there

        while (Stage.Time.RealNow - begin < gap)
            Run(1);

        var before = requests.Count;
        var isMet = IsMet(at, out var hit);
        Run(FramesToEnd);
        for (var i = 0; i < MostFramesToEnd && HttpManager.Instance.IsBusy; i++)
            Run(1);

        var counts = requests.CountBy(static name => name).ToDictionary();
        if (isMet && requests.Count > before)
            suspicions.Add(new Suspicion(path, GetPath(hit!.Transform), gap, requests[before], counts));
        else if (!isMet)
            alone[path] = counts;
    }

    /// <summary>Clicks there, and sees whether something heard of it that can be pressed.</summary>
    private bool IsMet(Vector2 at, out Pressable? hit)
    {
        var isMet = false;
        hit = PressableAt(at);
        using (hit?.OnTap.Subscribe(_ => isMet = true))
        {
            Hand.Tap(at);
            Run(0);
        }

        return isMet;
    }

    /// <summary>Whether the first click alone asks for less.</summary>
    private bool IsFounded(Suspicion suspicion) =>
        !alone.TryGetValue(suspicion.First, out var usual)
        || suspicion.Requests.Any(request => request.Value > usual.GetValueOrDefault(request.Key));

    private Pressable? PressableAt(Vector2 at)
    {
        for (var part = Stage.Canvases.Pick(at)?.Transform; part != null; part = part.Parent)
            if (part.Object.GetComponent<IPressTarget>() != null)
                return part.Object.GetComponent<Pressable>() is { Interactable: true } found ? found : null;
        return null;
    }

    /// <summary>The same for all places of a list.</summary>
    private static string GetPath(Transform? part) => part == null ? "" : $"{GetPath(part.Parent)}/{part.Object.Name}";

    /// <summary>Where only one thing can be clicked, or a battle should be around.</summary>
    [GeneratedRegex("^((arrow|tooltip|league_lesson)$|battle_start|(coop|raid|race|push)_(end|lost)|pvp_)")]
    private static partial Regex Strange();

    [GeneratedRegex(@"(?<=^URL : \S+/api/)\S+")]
    private static partial Regex Request();

    /// <summary>Requests that leave everything as it was, and notes that the game takes by itself.</summary>
    [GeneratedRegex(
        @"/(get|profile|show|search|read|check|info|full|extra|rank|chart|addr|validate|sync|set-content|setBattleSkin|log$)|[iI]nfo$|Cache|^(init|login|mailbox|consts|battle/bot)"
    )]
    private static partial Regex OnlyAsks();

    private sealed record Suspicion(string First, string Second, double Gap, string Asked, IReadOnlyDictionary<string, int> Requests)
    {
        public override string ToString() =>
            $"{First}, clicked again after {Gap} s: {(Second == First ? "the same" : Second)} has asked for {Asked} ({string.Join(", ", Requests)})";
    }
}
