namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;

/// <summary>The list of a pass's tiers, as its rows and the purchase window see it: it runs what several of them show together.</summary>
public interface ITierLockSequenceModel
{
    /// <summary>Above 0: the tier whose row shows the lock in place of the true one.</summary>
    ReadOnlyReactiveProperty<int> FakeLockTier { get; }

    /// <summary>No row shows a lock.</summary>
    ReadOnlyReactiveProperty<bool> FakeHideLock { get; }

    /// <summary>The header of the greater pass stays as it is.</summary>
    ReadOnlyReactiveProperty<bool> HeaderPlusFxPlaying { get; }

    /// <summary>The lock that shows opens.</summary>
    Observable<Unit> PlayUnlockAnimation { get; }

    Task RequestSoulUnlock(int beforeTier);

    Task OnCompletePurchase();

    /// <summary>Takes one reward; its icons fly from the slot.</summary>
    Task RequestReceive(int tier, bool pass, SceneObject slot);

    /// <summary>Closes the pass, since the player left to buy gems.</summary>
    void GotoShop();
}

/// <summary>Names a tier that a pass opens at.</summary>
public interface IDorozPassTierListForceScrollTo
{
    bool TryGetTier(out int tier);
}
