namespace Vorn.Tiel.UI.Samples;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Text;
using Vorn.Tiel.Texts;

[Collection("HTTP")] // seasons end when others set the servers' clock
public sealed partial class SampleTests : UiTest
{
    [Fact]
    public void The_guides_example_is_the_window_that_works()
    {
        var root = Path.GetFullPath(Path.Join(Here(), "..", "..", "..", ".."));
        var guide = Read("src/Client/Ui/README.md");
        Assert.Contains(Read("content/layouts/samples/Sample_Gift.layout").Trim(), guide);
        Assert.Contains(Read("src/Client/Ui/Samples/SampleGiftPresenter.cs").Trim(), guide);

        string Read(string path) => File.ReadAllText(Path.Join(root, path)).ReplaceLineEndings("\n");
    }

    [Theory]
    [InlineData("takeButton", true)]
    [InlineData("close", false)]
    public void A_gift_is_taken_with_one_tap_or_not_at_all(string button, bool isTaken)
    {
        InterfaceServices.AddTo(CreateServices());
        var windows = Stage.Contexts.Get("default").Resolve<RootCanvasPresenterFactory>()!;
        var answer = new Answer<bool>();
        var gift = Now(windows.Open<SampleGiftPresenter>(w => w.Show(1200, answer)))!;
        for (var i = 0; i < 10; i++)
            Step(0.1);
        Assert.Contains(gift.Object.GetComponentsInChildren<Label>(), static l => l.Text == "1,200");

        var pressed = gift.Object.GetComponentsInChildren<Button>().Single(b => b.Object.Name == button);
        pressed.Click();
        Assert.False(pressed.Interactable && isTaken);
        for (var i = 0; i < 5; i++)
            Step(0.1);
        Assert.Equal((isTaken, false), (Now(answer.Last), gift.IsShow));
    }

    [Fact]
    public void Every_method_that_is_marked_as_a_sample_opens_by_its_name()
    {
        SampleScenes.DefineInGame(Stage);
        const BindingFlags anywhere = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        var samples = typeof(SampleScenes)
            .Assembly.GetTypes()
            .SelectMany(static type => type.GetMethods(anywhere | BindingFlags.DeclaredOnly))
            .Select(static method => method.GetCustomAttribute<SampleAttribute>()?.Name)
            .OfType<string>();
        Assert.Equal(samples.Select(static name => $"game/{name}").Append("game/").Order(StringComparer.Ordinal), Stage.Scenes.Names);
        Assert.True(Stage.Scenes.LoadAsync("game/nonsense").IsFaulted);
    }

    [Fact]
    public void All_samples_open_without_a_word_in_the_log()
    {
        SampleScenes.Define(Stage);
        using var display = new MemoryDisplay(270, 480);
        foreach (var name in Stage.Scenes.Names.Where(static name => name.StartsWith("long/", StringComparison.Ordinal)).ToArray())
        {
            var lines = Logged(() =>
            {
                var opening = Stage.Scenes.LoadAsync(name);
                for (var i = 0; i < 8; i++)
                {
                    Stage.Step(0.3);
                    Stage.Canvases.Layout();
                }

                Stage.Draw(display.BeginFrame(), 270, 480);

                Assert.True(opening.IsCompletedSuccessfully);
            });
            Assert.DoesNotContain(lines, static l => !l.StartsWith("Info", StringComparison.Ordinal));
        }
    }

    /// <summary>Tags, gaps, signs that take away a meaning, and half a tag.</summary>
    [Fact]
    public void What_players_write_shows_as_they_wrote_it_in_all_windows()
    {
        const string typed = @"<size=99>{0}\n&lt;<sprite=Gold><b>\\HERE<color=red";
        SampleWords.Respell = static _ => typed;
        SampleScenes.Define(Stage);
        var windows = new HashSet<string>();
        var faults = new List<string>();
        foreach (var name in Stage.Scenes.Names.Where(static name => name.StartsWith("ui/", StringComparison.Ordinal)).ToArray())
        {
            Stage.Scenes.LoadAsync(name).FireAndForget();
            for (var i = 0; i < 8; i++)
                Step(0.3);
            foreach (var label in FindLabels())
            {
                var shown = string.Concat(Markup.Read(label.Markup.Text, default, true).Select(static p => p.Text));
                if (shown.Contains("HERE"))
                    windows.Add(name);
                if (shown.Contains("HERE") && !shown.Contains(typed))
                    faults.Add($"{name}, {label.Object.Name}: {shown}");
            }
        }

        SampleWords.Respell = null;
        Assert.Empty(faults);
        Assert.True(windows.Count > 25, $"Only seen in {string.Join(' ', windows)}");
    }

    /// <summary>French has the longest words of all, and leaves a gap between thousands. No letters are wider than Korean ones.</summary>
    [Fact]
    public void Texts_and_names_fit_and_numbers_are_easy_to_read_in_all_windows_in_French()
    {
        var (player, clan) = (new string('한', 10), new string('한', 16));
        SampleWords.Respell = words =>
            words.Length > clan.Length ? words
            : words.Contains(' ') ? clan
            : player;
        LanguageConfig.InstanceAccess!.SetLanguage(ELanguageCode.fr);
        SampleScenes.Define(Stage);
        using var display = new MemoryDisplay(270, 480);
        var (cut, bare) = (new List<string>(), new HashSet<string>());
        foreach (var name in Stage.Scenes.Names.Where(static name => name.StartsWith("ui/", StringComparison.Ordinal)).ToArray())
        {
            Stage.Scenes.LoadAsync(name).FireAndForget();
            for (var i = 0; i < 8; i++)
            {
                Stage.Step(0.3);
                Stage.Canvases.Layout();
            }

            Stage.Draw(display.BeginFrame(), 270, 480);
            cut.AddRange(FindLabels().Where(static l => l.IsCut).Select(l => $"{name}: {l.Text}"));
            bare.UnionWith(FindLabels().Where(static l => BareNumber().IsMatch(l.Text)).Select(l => $"{name}, {l.Object.Name}: {l.Text}"));
        }

        SampleWords.Respell = null;
        Assert.Empty(bare);

        Assert.Empty(cut.Distinct());
    }

    /// <summary>Four digits without a gap. Days and players' tags are no numbers.</summary>
    [GeneratedRegex(@"(?<!#)\d{4}(?!-)")]
    private static partial Regex BareNumber();

    private IEnumerable<Label> FindLabels() =>
        Stage
            .Scenes.Open.Append(Stage.Scenes.Kept)
            .SelectMany(static s => s.Roots)
            .SelectMany(static o => o.GetComponentsInChildren<Label>());

    private static string Here([CallerFilePath] string path = "") => path;
}
