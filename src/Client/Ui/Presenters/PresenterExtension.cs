namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using R3;

/// <summary>Says what ends with a presenter. Each call answers its first argument, so that it can stand at the end of a line.</summary>
public static class PresenterExtension
{
    /// <inheritdoc cref="PresenterBase.AddDisposableOnHide"/>
    public static T DisposeOnHide<T>(this T disposable, PresenterBase presenter)
        where T : IDisposable
    {
        presenter.AddDisposableOnHide(disposable);
        return disposable;
    }

    public static T DisposeOnDestroy<T>(this T disposable, PresenterBase presenter)
        where T : IDisposable
    {
        presenter.AddDisposableOnDestroy(disposable);
        return disposable;
    }

    /// <summary>Hides the inner presenter when the outer one hides or is shown anew; at once when it is hidden already.</summary>
    public static T HideOnHide<T>(this T inner, PresenterBase outer)
        where T : PresenterBase
    {
        outer.AddPresenterOnHide(inner);
        return inner;
    }

    /// <summary>Hides the presenter together with the end of a group of other things.</summary>
    public static T HideOnDispose<T>(this T presenter, ICollection<IDisposable> disposables)
        where T : PresenterBase
    {
        disposables.Add(Disposable.Create(presenter, static p => p.Hide()));
        return presenter;
    }

    /// <summary>
    /// Goes on after a wait only if the showing for which it began still lasts:
    /// <c>var sprite = await sprites.GetSprite(name, true).While(showing);</c>
    /// </summary>
    /// <exception cref="OperationCanceledException">The showing is over.</exception>
    public static async Task<T> While<T>(this Task<T> task, CancellationToken showing)
    {
        var result = await task;
        showing.ThrowIfCancellationRequested();
        return result;
    }

    /// <inheritdoc cref="While{T}"/>
    public static async Task While(this Task task, CancellationToken showing)
    {
        await task;
        showing.ThrowIfCancellationRequested();
    }
}
