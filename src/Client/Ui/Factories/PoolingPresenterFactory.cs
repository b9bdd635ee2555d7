namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>Slots by their class, as many as are wanted. Those that have hidden are used again.</summary>
public class PoolingPresenterFactory(PresenterTemplateContainer templateContainer, ComponentPool pool) : PresenterFactory(templateContainer)
{
    /// <summary>A slot, last under its parent, or none. The caller shows it.</summary>
    /// <param name="showing">That of the window which wants it: a slot that comes too late goes back at once.</param>
    /// <exception cref="OperationCanceledException">The showing is over.</exception>
    public async Task<T?> Create<T>(Transform parent, CancellationToken showing = default)
        where T : PresenterBase
    {
        var slot = await CreateUnder<T>(parent);
        if (slot is not null)
            pool.Remember(slot);
        if (showing.IsCancellationRequested)
            ReturnToPool(slot);
        showing.ThrowIfCancellationRequested();
        return slot;
    }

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
