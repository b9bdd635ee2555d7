namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>Buying with the game's coins.</summary>
internal static class PurchaseSamples
{
    [Sample("purchase")]
    public static Task Purchase(Context services) => Ask(services, EGameCoinType.Gold, 800);

    /// <summary>The price is red, and a tap leads on to the shop.</summary>
    [Sample("purchase_dear")]
    public static Task PurchaseDear(Context services) => Ask(services, EGameCoinType.Gem, 12_000);

    [Sample("shop_lack")]
    public static Task ShopLack(Context services)
    {
        AddCoins(services);
        return services.Open<WindowShopLackPresenter>(static w =>
            w.Show(new GameCoinChargingInfo(EGameCoinType.Gold, 9000, ""), new Answer<EConfirmResult>())
        );
    }

    [Sample("shop_lack_invite")]
    public static Task ShopLackInvite(Context services)
    {
        AddCoins(services);
        return services.Open<WindowShopLackInvitePresenter>(static w =>
            w.Show(new GameCoinChargingInfo(EGameCoinType.Gem, 900, ""), new Answer<EConfirmResult>())
        );
    }

    private static Task Ask(Context services, EGameCoinType coin, int price)
    {
        AddCoins(services);
        var text = TextSetter.FromFormat("shop_product_purchase_info", "Cinder Fox");
        return services.Open<WindowPurchaseConfirmPresenter>(w =>
            w.Show(new PurchaseQuestion(coin, price, text, "clan_create_btn"), new Answer<EPurchaseConfirmResult>())
        );
    }

    public static void AddCoins(Context services)
    {
        if (GameStandIns.Lacks<IGameCoinModel>(services))
            services.RegisterInstance<IGameCoinModel>(new Coins());
    }

    private sealed class Coins : IGameCoinModel
    {
        public ReadOnlyReactiveProperty<int> Gold { get; } = new ReactiveProperty<int>(1200);
        public ReadOnlyReactiveProperty<int> Onyx { get; } = new ReactiveProperty<int>(5);
        public ReadOnlyReactiveProperty<int> BloodGem { get; } = new ReactiveProperty<int>(5);
        public ReadOnlyReactiveProperty<int> Gem { get; } = new ReactiveProperty<int>(300);
        public ReadOnlyReactiveProperty<int> FreeGem => Gem;
        public ReadOnlyReactiveProperty<int> PaidGem { get; } = new ReactiveProperty<int>();
        public int OldGold => Gold.CurrentValue;
        public int OldGem => Gem.CurrentValue;
        public int OldOnyx => Onyx.CurrentValue;
        public int OldBloodGem => BloodGem.CurrentValue;
        public ReadOnlyReactiveProperty<bool> InitComplete { get; } = new ReactiveProperty<bool>(true);
    }
}
