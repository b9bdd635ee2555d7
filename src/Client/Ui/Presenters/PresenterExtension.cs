namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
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

    /// <summary>Shows the inner presenter whenever the outer one needs it, and hides it otherwise.</summary>
    public static void ShowWhile<T>(this T inner, Observable<bool> isNeeded, PresenterBase outer, Action<T> show)
        where T : PresenterBase =>
        isNeeded
            .Subscribe(shown =>
            {
                if (shown)
                    show(inner.HideOnHide(outer));
                else
                    inner.Hide();
            })
            .DisposeOnHide(outer);

    /// <summary>Hides the presenter together with the end of a group of other things.</summary>
    public static T HideOnDispose<T>(this T presenter, ICollection<IDisposable> disposables)
        where T : PresenterBase
    {
        disposables.Add(Disposable.Create(presenter, static p => p.Hide()));
        return presenter;
    }
}
