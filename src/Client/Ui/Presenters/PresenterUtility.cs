namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Platform;

public static class PresenterUtility
{
    /// <summary>Shows one model in each presenter, in their order, and hides the presenters that have none.</summary>
    public static void ShowWithModels<TPresenter, TModel>(
        IEnumerable<TPresenter?> presenters,
        IEnumerable<TModel?>? models,
        Action<TPresenter, TModel> onShow
    )
        where TPresenter : PresenterBase =>
        ShowElementWithModel(
            presenters,
            models,
            (presenter, model) =>
            {
                if (presenter.IsAlive())
                    onShow(presenter, model);
            },
            static presenter =>
            {
                if (presenter.IsAlive())
                    presenter.Hide();
            }
        );

    /// <summary>The same for parts that are no presenters.</summary>
    public static void ShowElementWithModel<TElement, TModel>(
        IEnumerable<TElement> elements,
        IEnumerable<TModel?>? models,
        Action<TElement, TModel> onShow,
        Action<TElement> onHide
    )
    {
        using var model = (models ?? []).GetEnumerator();
        foreach (var element in elements)
            if (model.MoveNext() && model.Current is { } shown)
                onShow(element, shown);
            else
                onHide(element);
    }

    /// <summary>Lets a button open a window that needs nothing to be shown. A double tap opens it once.</summary>
    public static IDisposable BindWithShowPresenter<T>(this Button button, RootCanvasPresenterFactory factory)
        where T : Presenter => button.BindToOnClick(() => factory.Open<T>(static window => window.Show()));
}
