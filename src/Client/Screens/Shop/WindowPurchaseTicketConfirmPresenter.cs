namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Offers tickets for gems, and maybe one for an advert.</summary>
[ResourceKey("Window_Purchase_Ticket_Confirm")]
public sealed class WindowPurchaseTicketConfirmPresenter
    : Presenter<EGameModeGroup, bool, IObserver<WindowPurchaseTicketConfirmPresenter.EResult>>
{
    [Inject]
    private readonly IPrivilegeModel privilegeModel = null!;

    [Inject]
    private readonly IGameTicketModel gameTicketModel = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ServerResponseMap serverResponseMap = null!;

    [Part]
    private readonly TextSetter? descriptionText;

    [Part]
    private readonly ButtonPurchasePresenter purchaseButton = null!;

    [Part]
    private readonly Button adButton = null!;

    [Part]
    private readonly Button? adSkipButton;

    public enum EResult
    {
        Cancel = 0,
        PurchaseByCoin = 1,
        PurchaseByAd = 2,

        /// <summary>The player's pass spares them the advert.</summary>
        PurchaseByAdSkip = 3,

        /// <summary>The player went for more coins instead.</summary>
        ChargeCoin = 4,
    }

    protected override void OnSetup(EGameModeGroup group, bool offersAdvert, IObserver<EResult> result)
    {
        var answer = new OwedAnswer<EResult>(result).DisposeOnHide(this);
        var counter = serverResponseMap.Get<RMLocalDailyCounter>();
        var price = tableFacade
            .GetTable<TableGameModeGroup>()[$"{group}"]
            .GetTicketChargeCost(counter.GameTicketCostChargeCount.CurrentValue);
        descriptionText?.SetText("mode_ticket_charge_all_confirm");
        purchaseButton.HideOnHide(this).Show(EGameCoinType.Gem, price, TextSetter.FromSid("charge_all"));
        purchaseButton.OnChargeCoin.Subscribe(_ => Give(EResult.ChargeCoin)).DisposeOnHide(this);
        purchaseButton
            .BindToOnClick(() =>
            {
                Give(EResult.PurchaseByCoin);
                return Task.CompletedTask;
            })
            .DisposeOnHide(this);
        adButton.AsDecision().Subscribe(_ => Give(EResult.PurchaseByAd)).DisposeOnHide(this);
        adSkipButton?.AsDecision().Subscribe(_ => Give(EResult.PurchaseByAdSkip)).DisposeOnHide(this);

        gameTicketModel.GetCurTicketCount(group)?.Skip(1).Subscribe(_ => Hide()).DisposeOnHide(this); // a new day brings others for nothing
        counter.GameTicketCostChargeCount.Skip(1).Subscribe(_ => Hide()).DisposeOnHide(this); // the price rises with it, and falls with a new day
        var limit = offersAdvert ? tableFacade.GetIntValueOrDefault("ticket_charge_ads_limit_cnt", int.MaxValue) : 0;
        privilegeModel
            .AdSkip.CombineLatest(counter.GameTicketAdChargeCount, (skip, count) => (skip, isLeft: count < limit))
            .Subscribe(adverts =>
            {
                adButton.SetActive(adverts.isLeft && !adverts.skip);
                adSkipButton.SetActiveIfNotNull(adverts.isLeft && adverts.skip);
            })
            .DisposeOnHide(this);

        void Give(EResult what)
        {
            answer.OnNext(what);
            Hide();
        }
    }
}
