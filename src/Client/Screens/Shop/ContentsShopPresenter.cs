namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// A shop with a slot for each of its products, in whatever form the layout gives them. Derived classes say what buying is.
/// </summary>
public abstract class ContentsShopPresenter : ContentsShopBasePresenter
{
    /// <summary>By their numbers. They stay when their product goes: another one may come in its place.</summary>
    private readonly Dictionary<int, SlotBaseProductPresenter> slots = [];

    [Inject]
    protected readonly TableFacade tableFacade = null!;

    [Inject]
    protected readonly IShopManager shopManager = null!;

    [Inject]
    protected readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly IEventPurchaseModel eventPurchaseModel = null!;

    [Part]
    private readonly TextSetter? shopNameText;

    [Part]
    private readonly TextSetter? shopInfoText;

    /// <summary>Explains the shop.</summary>
    [Part]
    private readonly TextTooltip? tooltip;

    [Part]
    private readonly SceneObject? slotNode;

    [Part]
    private readonly Template? slotAsset;

    /// <summary>What an event adds to purchases here.</summary>
    [Part]
    private readonly SlotEventPurchasePresenter? eventPurchasePresenter;

    [Part]
    private readonly SlotNotiSetter? slotNotiSetter;

    public int ShopId { get; private set; }

    protected IShopModel shopModel { get; private set; } = null!;

    /// <summary>In the order of the shop's products.</summary>
    protected IEnumerable<SlotBaseProductPresenter> ProductSlots =>
        shopModel.ProductModels.Select(product => FindSlot(product)).OfType<SlotBaseProductPresenter>();

    /// <summary>The slot of a product; none while it isn't shown.</summary>
    protected SlotBaseProductPresenter? FindSlot(IShopProductModel product) => slots.GetValueOrDefault(product.Slot);

    protected override void OnSetup(int shopId)
    {
        ShopId = shopId;
        if (tableFacade.GetTable<TableShop>().GetValue(shopId, false) is not { } row)
            return;

        shopNameText?.SetText(row.sid_name);
        shopInfoText.SetActiveIfNotNull(!string.IsNullOrEmpty(row.sid_info));
        if (!string.IsNullOrEmpty(row.sid_info))
            shopInfoText?.SetText(row.sid_info);
        tooltip.SetActiveIfNotNull(!string.IsNullOrEmpty(row.sid_tooltip));
        if (tooltip is not null)
            tooltip.sid = row.sid_tooltip ?? "";

        if (shopManager.GetShopModel(shopId) is not { } shop)
        {
            Log.Error($"-76221|Failed get shop model. {shopId}");
            return;
        }

        shopModel = shop;
        slotNotiSetter?.BindTo(ENotiWithParamType.IsNewlyShopEventPurchase, shopId).DisposeOnHide(this);
        if (eventPurchasePresenter is not null)
            eventPurchaseModel.EventPurchase.Subscribe(ShowEventPurchase).DisposeOnHide(this);
        OnSetupShop();
    }

    /// <summary>Fills the shop, at every show.</summary>
    protected virtual void OnSetupShop()
    {
        var products = shopModel.ProductModels;
        foreach (var slot in slots.Values)
            slot.Hide();
        foreach (var product in products)
            OnSetupProduct(product);
        products.OnAdd.Subscribe(added => OnSetupProduct(added.Value)).DisposeOnHide(this);
        products.OnRemove.Subscribe(removed => FindSlot(removed.Value)?.Hide()).DisposeOnHide(this);
        products
            .OnReset.Subscribe(_ =>
            {
                foreach (var slot in slots.Values)
                    slot.Hide();
            })
            .DisposeOnHide(this);
    }

    /// <summary>Gives a product its slot.</summary>
    protected virtual void OnSetupProduct(IShopProductModel productModel)
    {
        if (slotNode is null || slotAsset is null)
            return;

        if (!slots.TryGetValue(productModel.Slot, out var slot))
        {
            slot = slotAsset.Instantiate<SlotBaseProductPresenter>(slotNode.Transform);
            slots.Add(productModel.Slot, slot);
            slot.BindToOnClick(Purchase);
        }

        slot.Transform.SiblingIndex = int.MaxValue;
        slot.HideOnHide(this).Show(productModel);
        OnPostSetupProduct(productModel);
    }

    /// <summary>A product has come into its slot.</summary>
    protected virtual void OnPostSetupProduct(IShopProductModel productModel) { }

    /// <summary>The player has tapped a product. Until this ends, they can't tap it again.</summary>
    protected abstract Task OnPurchaseProduct(IShopProductModel productModel);

    /// <summary>Asks whether to buy a product. The question ends with the offer.</summary>
    protected async Task<bool> Ask<TWindow>(IShopProductModel product)
        where TWindow : Presenter<IShopProductModel, IObserver<bool>>
    {
        var answer = new Answer<bool>();
        if (await rootCanvasPresenterFactory.Open<TWindow>(w => w.HideOnHide(this).Show(product, answer)) is not { } question)
            return false;

        using var end = shopModel.OnWithdrawn(product).Subscribe(question, static (_, window) => window.Hide());
        return await answer;
    }

    private Task Purchase(int slot) =>
        shopModel.ProductModels.FirstOrDefault(product => product.Slot == slot) is { } product
            ? OnPurchaseProduct(product)
            : Task.CompletedTask;

    private void ShowEventPurchase(tc_event_purchase? offer)
    {
        if (offer?.id_shop == ShopId)
            eventPurchasePresenter!.HideOnHide(this).Show(offer);
        else
            eventPurchasePresenter!.Hide();
    }
}
