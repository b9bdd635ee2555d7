namespace Vorn.Tiel.Model;

using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;

/// <summary>Offers of events, one after the other: the next begins when the player has bought the last.</summary>
public interface IEventPurchaseModel
{
    /// <summary>None when the player has bought them all.</summary>
    ReadOnlyReactiveProperty<tc_event_purchase?> EventPurchase { get; }
}

/// <inheritdoc cref="IEventPurchaseModel"/>
public sealed class EventPurchaseModel : ModelBase, IEventPurchaseModel
{
    private readonly TableFacade tableFacade;
    private readonly RMEventPurchase rmEventPurchase;
    private readonly ReactiveProperty<tc_event_purchase?> eventInProgress = new();

    public EventPurchaseModel(
        TableFacade tableFacade,
        ServerResponseMap serverResponseMap,
        ServerCacheModel serverCacheModel,
        INavigationOutGameModel navigationOutGameModel
    )
    {
        (this.tableFacade, rmEventPurchase) = (tableFacade, serverResponseMap.Get<RMEventPurchase>());
        eventInProgress.AddToModel(this);
        tableFacade.OnReady(rmEventPurchase).Subscribe(_ => FindNext()).AddToModel(this);
        tableFacade
            .OnReady(rmEventPurchase)
            .SelectMany(_ => rmEventPurchase.Container.OnAdd)
            .Subscribe(added => OnBought(added.Key))
            .AddToModel(this);

        // Whoever leaves the shop has seen the offer.
        navigationOutGameModel
            .SelectedType.Pairwise()
            .Where(static pages => pages is { Previous: ENavigationType.Shop, Current: not ENavigationType.Shop })
            .Subscribe(_ =>
            {
                if (eventInProgress.Value is { } offer)
                    serverCacheModel.EventPurchaseIds.AddId(offer.id_event_purchase);
            })
            .AddToModel(this);
    }

    public ReadOnlyReactiveProperty<tc_event_purchase?> EventPurchase => eventInProgress;

    private void OnBought(int id)
    {
        if (eventInProgress.Value is null)
            Log.Error($"-76478|Not found event in progress.(id : {id})");
        else
            FindNext();
    }

    private void FindNext() =>
        eventInProgress.Value = tableFacade.GetTable<TableEventPurchase>().FindNext(rmEventPurchase.Container.ContainsKey);
}
