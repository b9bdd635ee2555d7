namespace Vorn.Tiel.CrashReports;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Runtime.InteropServices;
using Vorn.Tiel.Platform;

/// <summary>
/// Floods the reporter with errors, each after some steps that led to it, and shows how many reports it has begun and ended. Scene
/// "crash_reports".
/// </summary>
public sealed class CrashReportTest : Component, IFrameStep
{
    /// <summary>The steps to draw from.</summary>
    public List<string> breadCrumb { get; init; } = [.. Enumerable.Range(1, 12).Select(static step => $"step {step}")];

    /// <summary>At most one a frame.</summary>
    public int exceptionPerSec { get; set; } = 5;

    /// <summary>So many codes come in turn, beyond the first.</summary>
    public int exceptionTypeCount { get; set; } = 3;

    public int breadCrumbSize { get; set; } = 4;

    private Label text = null!;
    private double lastTime;
    private int lastIndex;

    public static void Build(Scene scene)
    {
        var canvas = SceneObject.OnCanvas("crash reports");
        canvas.AddComponent<Canvas>();
        canvas.AddComponent(new CrashReporter { Dsn = "http://key@127.0.0.1:9/1", debug = true }); // nobody listens: what is begun gets lost
        canvas.AddComponent<CrashReportTest>();
        scene.Add(canvas);
    }

    protected override void OnWake() => text = SceneObject.OnCanvas("text", Transform).AddComponent(new Label());

    protected override void OnStart() => CrashReporter.SamplingRate = 100;

    void IFrameStep.OnFrame()
    {
        var now = Stage.Time.RealNow;
        text.Text = $"Request:{CrashReporter.RequestCount}\nComplete:{CrashReporter.Complete} ({lastTime:F1})";
        if (now <= lastTime + 1.0 / exceptionPerSec)
            return;

        Random.Shared.Shuffle(CollectionsMarshal.AsSpan(breadCrumb));
        foreach (var step in breadCrumb.Take(breadCrumbSize))
            CrashReporter.AddBreadcrumb(step);
        lastIndex = exceptionTypeCount < lastIndex ? 0 : lastIndex + 1;
        Log.Error($"-{lastIndex + 10_000}|SentryTestException");
        lastTime = now;
    }
}
