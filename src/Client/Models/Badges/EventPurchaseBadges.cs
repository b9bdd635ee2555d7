namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using R3;
using Vorn.Table;

/// <summary>An offer for an occasion that the player hasn't seen.</summary>
public class NotiInfoExistNewlyEventPurchase : NotiInfo
{
    public NotiInfoExistNewlyEventPurchase(
        IEventPurchaseModel eventPurchaseModel,
        ServerCacheModel serverCache,
        ITutorialModel? tutorialModel = null
    )
        : this(eventPurchaseModel, serverCache, static _ => true, tutorialModel) { }

    protected NotiInfoExistNewlyEventPurchase(
        IEventPurchaseModel eventPurchaseModel,
        ServerCacheModel serverCache,
        Func<tc_event_purchase, bool> counts,
        ITutorialModel? tutorialModel
    )
        : base(
            ENotiIconType.Event,
            serverCache
                .EventPurchaseIds.IdList.ObserveCount(true)
                .CombineLatest(
                    eventPurchaseModel.EventPurchase,
                    (_, offer) => offer != null && counts(offer) && !serverCache.EventPurchaseIds.IdList.Contains(offer.id_event_purchase)
                )
                .AfterTutorial(tutorialModel)
        ) { }
}

public sealed class NotiInfoExistNewlyEventPurchaseOnCategory(
    TableFacade tableFacade,
    IEventPurchaseModel eventPurchaseModel,
    ServerCacheModel serverCache,
    int category,
    ITutorialModel? tutorialModel = null
)
    : NotiInfoExistNewlyEventPurchase(
        eventPurchaseModel,
        serverCache,
        offer => tableFacade.GetTable<TableShop>().GetValue(offer.id_shop, false)?.shop_category == category,
        tutorialModel
    );

/// <summary>The shop's own badge doesn't wait for anybody's lessons.</summary>
public sealed class NotiInfoIsNewlyShopEventPurchase(IEventPurchaseModel eventPurchaseModel, ServerCacheModel serverCache, int shopId)
    : NotiInfoExistNewlyEventPurchase(eventPurchaseModel, serverCache, offer => offer.id_shop == shopId, null);
