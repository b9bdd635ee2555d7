namespace Vorn.Tiel;

using System;
using System.Threading;
using R3;

/// <summary>Base of every model: what it subscribes to and makes for itself ends with it.</summary>
public abstract class ModelBase : IDisposable
{
    private readonly CompositeDisposable disposables = [];
    private bool isDisposing;

    /// <summary>Still false while <see cref="OnDispose"/> runs.</summary>
    protected internal bool isDisposed { get; private set; }

    /// <summary>Hands over what ends with the model, in the order of adding; at once when the model has ended. Any thread may call it.</summary>
    public void Add(IDisposable disposable) => disposables.Add(disposable);

    public void Dispose()
    {
        if (isDisposing)
            return;

        isDisposing = true;
        try
        {
            OnDispose();
        }
        finally
        {
            disposables.Dispose();
            isDisposed = true;
        }
    }

    protected virtual void OnDispose() { }
}

public static class ModelUtility
{
    /// <summary>Lets it end with the model.</summary>
    public static T AddToModel<T>(this T disposable, ModelBase model)
        where T : IDisposable
    {
        ArgumentNullException.ThrowIfNull(disposable);
        ArgumentNullException.ThrowIfNull(model);
        model.Add(disposable);
        return disposable;
    }

    /// <summary>Lets what waits for the source end with the model.</summary>
    public static CancellationTokenSource CancelAndDisposeOnDispose(this CancellationTokenSource source, ModelBase model)
    {
        model.Add(
            Disposable.Create(
                source,
                static s =>
                {
                    s.Cancel();
                    s.Dispose();
                }
            )
        );
        return source;
    }
}
