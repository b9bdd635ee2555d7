namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using R3;
using Vorn.Tiel.Platform;

/// <summary>Leads the back key to what was opened last. While the screen is locked it does nothing.</summary>
public sealed class BackButtonProcessor : IBackButtonProcessor, IDisposable
{
    private readonly List<Entry> stack = [];
    private readonly Stage stage = Stage.Current;
    private readonly IScreenLock screenLock;

    public BackButtonProcessor(IScreenLock screenLock)
    {
        this.screenLock = screenLock;
        stage.BackPressed += Press;
    }

    public IDisposable Register(IBackButtonAction action)
    {
        var entry = new Entry(action);
        stack.Add(entry);
        return Disposable.Create((stack, entry), static s => s.stack.Remove(s.entry));
    }

    public void Dispose() => stage.BackPressed -= Press;

    private void Press()
    {
        if (stack.Count > 0 && !screenLock.IsLocked)
            (stack.FindLast(static entry => entry.Action.IsInFront) ?? stack[^1]).Action.Action();
    }

    /// <summary>An action may stand on the stack twice.</summary>
    private sealed class Entry(IBackButtonAction action)
    {
        public IBackButtonAction Action => action;
    }
}
