namespace Vorn.Tiel.UI.Control;

using System;

/// <summary>What one row of a long list shows.</summary>
public abstract class CellDataInfo : IDisposable
{
    private bool isDisposed;

    /// <summary>The name of the row's template: a line below the list in the layout.</summary>
    public abstract string Identifier { get; }

    /// <summary>0 for as high as the template.</summary>
    public virtual float PreferredHeight => 0;

    public void Dispose()
    {
        if (isDisposed)
            return;

        isDisposed = true;
        OnDispose();
    }

    protected virtual void OnDispose() { }
}
