namespace Vorn.Tiel.HostRender.System;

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
        Button? button = null;
        if (tester.Button is { } action)
        {
            button = press.Instantiate<Button>(Transform);
            button.Object.GetComponentInChildren<Label>()!.Text = action.Name;
            button.OnClick.Subscribe(action.Press, static (_, press) => press());
        }

        testers.Add((tester, lines, button));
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

    void IFrameStep.OnFrame()
    {
        if (Stage.Time.RealNow < next)
            return;

        next = Stage.Time.RealNow + SecondsBetweenLooks;
        foreach (var (tester, lines, _) in testers)
        foreach (var (label, text) in lines.Zip(tester.Lines))
            label.Text = text;
    }
}
