namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>A test with a stage of its own, in English, stepped by hand, and a list of what happened.</summary>
public abstract class StageTest : IDisposable
{
    protected StageTest()
    {
        LanguageConfig.InstanceAccess = new LanguageConfig();
        LanguageConfig.InstanceAccess.SetLanguage(ELanguageCode.en);
    }

    protected Stage Stage { get; } = new();

    protected List<string> Calls { get; } = [];

    public virtual void Dispose()
    {
        Stage.Dispose();
        LanguageConfig.InstanceAccess = null;
        GC.SuppressFinalize(this);
    }

    protected SceneObject Add(string name) => Stage.Scenes.Kept.Add(new SceneObject(name));

    protected void Step(params ReadOnlySpan<double> frames)
    {
        foreach (var frame in frames)
            Stage.Step(frame);
    }

    protected void Say(string what) => Calls.Add(what);

    /// <summary>The lines that this thread logs while something runs.</summary>
    protected static List<string> Logged(Action run)
    {
        var thread = Environment.CurrentManagedThreadId;
        List<string> lines = [];
        Log.Written += Keep;
        run();
        Log.Written -= Keep;
        return lines;

        void Keep(LogLine line)
        {
            if (Environment.CurrentManagedThreadId == thread)
                lines.Add($"{line.Kind}: {line.Text}");
        }
    }
}
