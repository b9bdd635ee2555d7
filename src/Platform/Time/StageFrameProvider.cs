namespace Vorn.Tiel.Platform;

using System.Collections.Generic;
using R3;

/// <summary>Steps per-frame streams once a frame on the main thread.</summary>
public sealed class StageFrameProvider : FrameProvider
{
    private readonly List<IFrameRunnerWorkItem> items = [];
    private readonly List<IFrameRunnerWorkItem> added = [];
    private long frame;

    public override long GetFrameCount() => frame;

    public override void Register(IFrameRunnerWorkItem callback)
    {
        lock (added)
            added.Add(callback);
    }

    internal void Advance()
    {
        frame++;
        lock (added)
        {
            items.AddRange(added);
            added.Clear();
        }

        var kept = 0;
        for (var i = 0; i < items.Count; i++)
        {
            var item = items[i];
            bool goesOn;
            try
            {
                goesOn = item.MoveNext(frame);
            }
            catch (global::System.Exception e)
            {
                ObservableSystem.GetUnhandledExceptionHandler().Invoke(e);
                goesOn = false;
            }

            if (goesOn)
                items[kept++] = item;
        }

        items.RemoveRange(kept, items.Count - kept);
    }
}
