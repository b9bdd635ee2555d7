namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>Slots by their class, as many as are wanted. Those that have hidden are used again.</summary>
public class PoolingPresenterFactory(PresenterTemplateContainer templateContainer, ComponentPool pool) : PresenterFactory(templateContainer)
{
    /// <summary>A slot, last under its parent, or none. The caller shows it.</summary>
    public Task<T?> Create<T>(Transform parent)
        where T : PresenterBase => CreateUnder<T>(parent);

    /// <summary>Takes back a slot, which hides. Whoever showed it has no more to do with it.</summary>
    public void ReturnToPool<T>(T? presenter)
        where T : PresenterBase
    {
        if (IsDisposed || !presenter.IsAlive())
            return;

        presenter.Home = null;
        if (presenter.IsShow)
            presenter.Hide();
        presenter.Owners++;
        pool.Return(presenter);
    }

    protected override T? GetCached<T>()
        where T : class => pool.Get<T>();
}

public static class FactoryExtension
{
    /// <summary>Gives the slot back as soon as it hides, whether it was shown until then or not.</summary>
    public static T ReturnToPoolOnHide<T>(this T presenter, PoolingPresenterFactory factory)
        where T : PresenterBase
    {
        presenter.Home = factory;
        return presenter;
    }
}
