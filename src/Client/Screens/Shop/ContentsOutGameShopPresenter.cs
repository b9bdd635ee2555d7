namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// Where goods are sold: a tab for each kind of shops, and below it the open ones, one after the other. A shop that has a layout of its own,
/// such as <c>Contents_Shop_Gem</c> for <see cref="EShopId.ShopGem"/>, is shown in it.
/// </summary>
public sealed class ContentsOutGameShopPresenter : Presenter, IAsyncLoadPresenter
{
    private const string PanelOfAnyShop = "Contents_Shop_Static";
    private const float SecondsToScroll = 0.5f;

    /// <summary>A shop comes into view before the way to the next one begins.</summary>
    private static readonly TimeSpan TimeToSee = TimeSpan.FromMilliseconds(700);
    private static readonly TimeSpan TimeToTurn = TimeSpan.FromMilliseconds(200);

    private readonly Dictionary<int, ContentsShopBasePresenter> panels = [];

    /// <summary>Every shop of the tables that has a model, from top to bottom.</summary>
    private (tc_shop Row, IShopModel Model)[] shops = [];

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Inject]
    private readonly IShopMoveHelper moveHelper = null!;

    [Inject]
    private readonly IShopManager shopManager = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly ScrollView scrollRect = null!;

    /// <summary>Holds the panels.</summary>
    [Part]
    private readonly SceneObject shopSlotRoot = null!;

    [Part]
    private readonly Button? probabilityButton;

    [Part]
    private readonly ShopTab[] shopTabs = [];

    public bool Loaded { get; private set; }

    private ShopTab DisplayedTab => shopTabs.FirstOrDefault(static tab => tab.Toggle.IsOn) ?? shopTabs[0];

    protected override void OnSetup()
    {
        probabilityButton?.BindWithShowPresenter<WindowAllShopBoxPresenter>(rootCanvasPresenterFactory).DisposeOnHide(this);
        moveHelper.MoveToObservable.Subscribe(to => MoveTo(to.ShopId, to.Value, Showing).FireAndForget()).DisposeOnHide(this);
        moveHelper.MoveToShopsObservable.Subscribe(to => MoveTo(to, Showing).FireAndForget()).DisposeOnHide(this);
        navigationOutGameModel
            .SelectedType.Pairwise()
            .Where(static pages => pages is { Previous: ENavigationType.Shop, Current: not ENavigationType.Shop })
            .Subscribe(_ => shopManager.Confirm())
            .DisposeOnHide(this);
        navigationOutGameModel
            .OnRequestSelectAgain.Where(static page => page == ENavigationType.Shop)
            .Subscribe(_ => TurnToNextTab())
            .DisposeOnHide(this);
        foreach (var tab in shopTabs)
        {
            tab.Toggle.OnChange.Where(static isOn => isOn).Subscribe(_ => ShowTab()).DisposeOnHide(this);
            tab.BindBadge(this);
        }

        try
        {
            OpenShops();
        }
        finally
        {
            Loaded = true;
        }
    }

    protected override void OnHide()
    {
        base.OnHide();
        foreach (var panel in panels.Values)
            panel.Hide();
    }

    private void OpenShops()
    {
        shops =
        [
            .. tableFacade
                .GetTable<TableShop>()
                .OrderByDescending(static row => row.seq)
                .Select(row => (Row: row, Model: FindModel(row.id_shop)!))
                .Where(static shop => shop.Model is not null),
        ];
        foreach (var (row, model) in shops)
            model.IsOpen.Subscribe(_ => ShowShop(row, model).FireAndForget()).DisposeOnHide(this);
    }

    private IShopModel? FindModel(int shopId)
    {
        var model = shopManager.GetShopModel(shopId);
        if (model is null)
            Log.Error($"-76516|Not found shop model. ({shopId})");
        return model;
    }

    private void ShowTab()
    {
        foreach (var (row, model) in shops)
            ShowShop(row, model).FireAndForget();
        scrollRect.Position = 0;
    }

    /// <summary>Panels are made when they are first seen.</summary>
    private async Task ShowShop(tc_shop row, IShopModel model)
    {
        if (!IsWanted(row, model))
        {
            panels.GetValueOrDefault(row.id_shop)?.Hide();
            return;
        }

        var panel = panels.GetValueOrDefault(row.id_shop) ?? await MakePanel(row);
        if (panel is not null && IsWanted(row, model))
            panel.Show(row.id_shop);
    }

    private bool IsWanted(tc_shop row, IShopModel model) =>
        IsShow && model.IsOpen.CurrentValue && row.shop_category == (int)DisplayedTab.Category;

    private async Task<ContentsShopBasePresenter?> MakePanel(tc_shop row)
    {
        if (!Enum.TryParse<EShopOpenType>(row.open_type, out var type) || type == EShopOpenType.none)
        {
            Log.Error("-76517|Invalid open_type.");
            return null;
        }

        var own = $"Contents_{(EShopId)row.id_shop}".Replace("_Shop", "_Shop_", StringComparison.Ordinal);
        var template = await Stage.Assets.LoadAsync<Template>(own) ?? await Stage.Assets.LoadAsync<Template>(PanelOfAnyShop);
        if (template is null || IsDestroyed)
            return null;
        if (panels.TryGetValue(row.id_shop, out var made))
            return made;

        var panel = template.Instantiate<ContentsShopBasePresenter>(shopSlotRoot.Transform);
        panels.Add(row.id_shop, panel);
        panel.Transform.SiblingIndex = shops.TakeWhile(shop => shop.Row != row).Count(shop => panels.ContainsKey(shop.Row.id_shop));
        return panel;
    }

    private void TurnToNextTab() => shopTabs[(Array.IndexOf(shopTabs, DisplayedTab) + 1) % shopTabs.Length].Toggle.IsOn = true;

    /// <returns>Whether it shows others than before.</returns>
    private bool MoveTab(EShopId shopId)
    {
        var category = tableFacade.GetTable<TableShop>().GetValue((int)shopId, false)?.shop_category ?? 0;
        if (Array.Find(shopTabs, tab => (int)tab.Category == category) is not { Toggle.IsOn: false } tab)
            return false;

        return tab.Toggle.IsOn = true;
    }

    /// <param name="value">What the panel makes of it is its own business; 0 for nothing.</param>
    private async Task MoveTo(EShopId shopId, int value, CancellationToken showing)
    {
        if (MoveTab(shopId))
            await Task.Delay(TimeToTurn, Stage.TimeProvider, showing);
        if (panels.GetValueOrDefault((int)shopId) is not { IsShow: true } panel)
            return;

        panel.OnBeginMove(value);
        var top = panel.Area.CanvasRect.Top - scrollRect.Content.CanvasRect.Top;
        await scrollRect.ScrollTo(top, SecondsToScroll).ToAwaiter();
        showing.ThrowIfCancellationRequested();
        if (value > 0)
            panel.OnEndMove(value);
    }

    private async Task MoveTo(List<EShopId> shopIds, CancellationToken showing)
    {
        var isTurning = shopIds.Count > 0 && MoveTab(shopIds[0]);
        foreach (var shopId in shopIds)
            panels.GetValueOrDefault((int)shopId)?.OnBeginMove(1);
        if (isTurning)
            await Task.Delay(TimeToTurn, Stage.TimeProvider, showing);
        foreach (var shopId in shopIds)
        {
            await MoveTo(shopId, 1, showing);
            await Task.Delay(TimeToSee, Stage.TimeProvider, showing);
        }
    }

    private sealed class ShopTab
    {
        private static readonly ENotiWithParamType[] News =
        [
            ENotiWithParamType.ExistNewlyWeeklyOnCategory,
            ENotiWithParamType.ExistNewlyScheduledProductOnCategory,
            ENotiWithParamType.ExistNewlyShopEventPurchaseOnCategory,
            ENotiWithParamType.ExistNewlyArenaPackageOnCategory,
            ENotiWithParamType.ExistNewlyDailyOnCategory,
        ];

        [Part]
        private readonly EShopCategory category = EShopCategory.None;

        [Part]
        private readonly Toggle toggle = null!;

        [Part]
        private readonly SlotNotiSetter notiSetter = null!;

        public EShopCategory Category => category;

        public Toggle Toggle => toggle;

        public void BindBadge(PresenterBase page)
        {
            foreach (var kind in News)
                notiSetter.BindTo(kind, (int)category).DisposeOnHide(page);
        }
    }
}
