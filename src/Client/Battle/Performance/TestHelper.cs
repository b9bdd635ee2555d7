namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using global::System.Linq;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI;

/// <summary>Lies over all scenes and tells developers how the game does. The game's option <c>--watch</c> shows it.</summary>
public sealed class TestHelper : Component, IFrameStep
{
    private const string TestHelperName = "<test-helper>";
    private const double SecondsBetweenLooks = 0.25;

    private readonly List<(ITester Tester, Label[] Lines, Button? Button)> testers = [];

    [Part]
    private readonly Template line = null!;

    [Part]
    private readonly Template press = null!;

    /// <summary>Takes what developers want to happen; see <see cref="Triggers"/>.</summary>
    [Part]
    private readonly TextInput deed = null!;

    /// <summary>For what the scene lets developers do to it.</summary>
    private readonly List<(string Name, Button Button)> offers = [];

    private double next;

    public static TestHelper Show(Stage stage)
    {
        var canvas = SceneObject.OnCanvas(TestHelperName);
        canvas.AddComponent(new Canvas { Order = CanvasOrder.SystemMessage + 1 });
        canvas.AddComponent<Profiler>();
        var shown = stage.Assets.LoadAsync<Template>("Test_Helper").GetAwaiter().GetResult()!.Instantiate<TestHelper>(canvas.Transform);
        stage.Scenes.Kept.Add(canvas);
        shown.AddTester(new ProfileTester());
        shown.AddTester(new DamageTextTester());
        shown.AddTester(new ScreenResolutionTester());
        shown.AddTester(new MemoryTester());
        shown.AddTester(new ReloadController());
        return shown;
    }

    public void AddTester(ITester tester)
    {
        var lines = tester.Lines.Select(_ => line.Instantiate<Label>(Transform)).ToArray();
        testers.Add((tester, lines, tester.Button is { } action ? AddButton(action.Name, action.Press) : null));
    }

    public void RemoveTester(TesterType testerType)
    {
        foreach (var (_, lines, button) in testers.Where(t => t.Tester.TesterType == testerType))
        {
            button?.Object.Destroy();
            foreach (var line in lines)
                line.Object.Destroy();
        }

        testers.RemoveAll(t => t.Tester.TesterType == testerType);
    }

    protected override void OnStart() => deed.OnSubmit.Subscribe(this, static (words, helper) => helper.Do(words));

    private Button AddButton(string name, Action act)
    {
        var button = press.Instantiate<Button>(Transform);
        button.Object.GetComponentInChildren<Label>()!.Text = name;
        button.OnClick.Subscribe(act, static (_, act) => act());
        return button;
    }

    private void ShowOffers()
    {
        string[] offered = [.. Triggers.Offered];
        if (offered.SequenceEqual(offers.Select(static o => o.Name)))
            return;

        offers.ForEach(static offer => offer.Button.Object.Destroy());
        offers.Clear();
        offers.AddRange(offered.Select(name => (name, AddButton(name, () => Triggers.Run(name)))));
    }

    private void Do(string words)
    {
        try
        {
            Triggers.Run(words);
            deed.Text = "";
        }
        catch (FormatException e)
        {
            Log.Warning(e.Message);
        }
    }

    void IFrameStep.OnFrame()
    {
        if (Stage.Time.RealNow < next)
            return;

        next = Stage.Time.RealNow + SecondsBetweenLooks;
        foreach (var (tester, lines, _) in testers)
        foreach (var (label, text) in lines.Zip(tester.Lines))
            label.Text = text;
        ShowOffers();
    }
}
