namespace Vorn.Tiel.Model;

using System;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>What the player can pay with. The old amounts are those before the last change, for numbers that run.</summary>
public interface IGameCoinModel
{
    ReadOnlyReactiveProperty<int> Gold { get; }
    ReadOnlyReactiveProperty<int> Onyx { get; }
    ReadOnlyReactiveProperty<int> BloodGem { get; }

    /// <summary>Those earned and those bought.</summary>
    ReadOnlyReactiveProperty<int> Gem { get; }
    ReadOnlyReactiveProperty<int> FreeGem { get; }
    ReadOnlyReactiveProperty<int> PaidGem { get; }

    int OldGold { get; }
    int OldGem { get; }
    int OldOnyx { get; }
    int OldBloodGem { get; }

    ReadOnlyReactiveProperty<bool> InitComplete { get; }
}

/// <inheritdoc cref="IGameCoinModel"/>
public sealed class GameCoinModel : ModelBase, IGameCoinModel
{
    private readonly RMUser user;
    private readonly RMCoin coin;
    private readonly Balance gold;
    private readonly Balance onyx;
    private readonly Balance bloodGem;
    private readonly Balance gem;
    private readonly ReactiveProperty<int> gemSum;

    public GameCoinModel(ServerResponseMap responseMap)
    {
        (user, coin) = (responseMap.Get<RMUser>(), responseMap.Get<RMCoin>());
        gemSum = new ReactiveProperty<int>(coin.gem.Total).AddToModel(this);
        InitComplete = user
            .InitComplete.CombineLatest(coin.InitComplete, static (hasUser, hasCoin) => hasUser && hasCoin)
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);
        gold = new Balance(user.Gold, user.OnInitComplete).AddToModel(this);
        onyx = new Balance(user.Onyx, user.OnInitComplete).AddToModel(this);
        bloodGem = new Balance(user.BloodGem, user.OnInitComplete).AddToModel(this);

        // Earned and bought ones change one after the other; nobody sees the sum between.
        coin.OnInitComplete.Merge(coin.OnSyncComplete).Subscribe(_ => gemSum.Value = coin.gem.Total).AddToModel(this);
        gem = new Balance(gemSum, coin.OnInitComplete).AddToModel(this);
    }

    public ReadOnlyReactiveProperty<int> Gold => user.Gold;

    public ReadOnlyReactiveProperty<int> Onyx => user.Onyx;

    public ReadOnlyReactiveProperty<int> BloodGem => user.BloodGem;

    public ReadOnlyReactiveProperty<int> Gem => gemSum;

    public ReadOnlyReactiveProperty<int> FreeGem => coin.gem.free;

    public ReadOnlyReactiveProperty<int> PaidGem => coin.gem.paid;

    public int OldGold => gold.Old;

    public int OldGem => gem.Old;

    public int OldOnyx => onyx.Old;

    public int OldBloodGem => bloodGem.Old;

    public ReadOnlyReactiveProperty<bool> InitComplete { get; }

    /// <summary>Remembers an amount as it was before its last change. The first one that the server tells is none.</summary>
    private sealed class Balance : IDisposable
    {
        private readonly IDisposable following;
        private bool isKnown;

        public Balance(ReadOnlyReactiveProperty<int> amount, Observable<Unit> onFirst) =>
            following = Disposable.Combine(
                amount.Pairwise().Where(_ => isKnown).Subscribe(change => Old = change.Previous),
                onFirst.Subscribe(_ => (Old, isKnown) = (amount.CurrentValue, true))
            );

        public int Old { get; private set; }

        public void Dispose() => following.Dispose();
    }
}
