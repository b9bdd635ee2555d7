namespace Vorn.Tiel.UI.Samples;

using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.ApiServerResponseMap;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>All about cards and runes. "game/own_card" shows one with which everything works.</summary>
internal static class CardInfoSamples
{
    /// <summary>A card that can only be looked at.</summary>
    [Sample("card")]
    public static Task Card(Context services)
    {
        AddCards(services);
        return services.Resolve<RootCanvasPresenterFactory>()!.OpenCardInfo(services.Resolve<TableFacade>()!, 15003);
    }

    /// <summary>One on its way to the next level.</summary>
    [Sample("own_card")]
    public static Task OwnCard(Context services) => Open(services, EWindowCardInfoMode.DeckType, 12009);

    /// <summary>One that has reached its last level.</summary>
    [Sample("last_level")]
    public static Task LastLevel(Context services) => Open(services, EWindowCardInfoMode.DeckType, new CardInfo(14014, 15, 7, false));

    [Sample("offered_card")]
    public static Task OfferedCard(Context services) => Open(services, EWindowCardInfoMode.SelectType, 14040);

    [Sample("rune")]
    public static Task Rune(Context services)
    {
        AddCards(services);
        return services.Open<WindowRuneUpgradePresenter>(w =>
            w.Show(
                GameStandIns.Lacks<IRuneManager>(services)
                    ? new InfoRuneModel(3037, 3, false, services.Resolve<TableFacade>()!)
                    : services.CreateNow<IRuneManager>().GetRunes(12009)[0],
                EWindowCardInfoMode.DeckType,
                null,
                false
            )
        );
    }

    [Sample("swap_for_onyx")]
    public static Task SwapForOnyx(Context services)
    {
        AddCards(services);
        return services.Open<WindowExchangeOnyxPresenter>(static w => w.Show(new CardInfo(13018, 15, 12, false), new Answer<bool>()));
    }

    [Sample("swap_for_blood_gems")]
    public static Task SwapForBloodGems(Context services)
    {
        AddCards(services);
        return services.Open<WindowExchangeBloodGemPresenter>(static w => w.Show(new CardInfo(14014, 15, 0, false), new Answer<bool>()));
    }

    [Sample("use_jokers")]
    public static Task UseJokers(Context services)
    {
        AddCards(services);
        return services.Open<WindowExchangeCardPresenter>(static w => w.Show(new CardInfo(12009, 7, 12, false), new Answer<bool>()));
    }

    private static Task Open(Context services, EWindowCardInfoMode mode, int cardId)
    {
        AddCards(services);
        return Open(services, mode, services.Resolve<ICardDeckQuery>()!.GetCardInfo(cardId));
    }

    private static Task Open(Context services, EWindowCardInfoMode mode, CardInfo card)
    {
        AddCards(services);
        return services.Open<WindowCardInfoPresenter>(w => w.Show(card, GetRunes(services, card.Id), WindowCardMode.Create(mode)));
    }

    private static IReadOnlyList<IRuneModel> GetRunes(Context services, int cardId) => services.CreateNow<IRuneManager>().GetRunes(cardId);

    internal static void AddCards(Context services)
    {
        RewardClipSamples.AddPlayer(services);
        if (!GameStandIns.Lacks<CardUpgradeChecker>(services))
            return;

        services.Register<CardUpgradeChecker>();
        services.RegisterInstance(new ServerResponseMap(new RecordCache("nowhere", "0123456789abcdef")));
        services.Register<JokerCardModel>();
        services.Register<ICardExchanger, CardExchanger>();
        services.RegisterInstance<IGameEventLogger>(new NoStatistics());
        services.Register<IObtainResourceManager>(static c => new ObtainResourceManager(
            c.Resolve<UIRoot>()!,
            ObtainResourceSetting.Instance
        ));
    }

    private sealed class NoStatistics : IGameEventLogger
    {
        public void LogEvent(EGameEventKey key) { }

        public void LogEvent(EGameEventKey key, List<KeyValuePair<string, string>> parameters) { }

        public List<KeyValuePair<string, string>> MakeDefaultParam() => [];

        public void LogPurchaseEvent(string keyName, double revenue, string? transactionId) { }
    }
}
