namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Platform;

/// <summary>What ends together with something, in the order in which it was added. One that fails doesn't keep the others.</summary>
internal sealed class Ties
{
    private List<object> ties = [];
    private Dictionary<PresenterBase, int> owners = [];

    public void Add(IDisposable disposable) => ties.Add(disposable);

    /// <summary>A row of a list may be shown a thousand times while its window is open; it is kept once.</summary>
    public void Add(PresenterBase presenter)
    {
        if (!owners.ContainsKey(presenter))
            ties.Add(presenter);
        owners[presenter] = presenter.Owners;
    }

    /// <summary>What is added meanwhile waits for the next end.</summary>
    public void End()
    {
        if (ties.Count == 0)
            return;

        var (ending, ownersThen) = (ties, owners);
        (ties, owners) = ([], []);
        foreach (var tie in ending)
        {
            try
            {
                if (tie is not PresenterBase presenter)
                    ((IDisposable)tie).Dispose();
                else if (!presenter.IsDestroyed && presenter.Owners == ownersThen[presenter])
                    presenter.Hide();
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }
}
