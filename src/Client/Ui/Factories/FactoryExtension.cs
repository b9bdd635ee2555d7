namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;

public static class FactoryExtension
{
    /// <summary>Opens a window: <c>await windows.Open&lt;WindowMailPresenter&gt;(w =&gt; w.Show(mail))</c>. None if it can't be made.</summary>
    public static async Task<T?> Open<T>(this RootCanvasPresenterFactory factory, Action<T> show)
        where T : PresenterBase
    {
        if (await factory.Create<T>() is not { } window)
            return null;

        show(window);
        return window;
    }

    /// <summary>Gives the slot back as soon as it hides, whether it was shown until then or not.</summary>
    public static T ReturnToPoolOnHide<T>(this T presenter, PoolingPresenterFactory factory)
        where T : PresenterBase
    {
        presenter.Home = factory;
        return presenter;
    }
}
