namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

public sealed class ShopPanelTests : UiTest
{
    private readonly Shop shop = new();
    private readonly Context context;
    private readonly Shelf shelf;

    public ShopPanelTests()
    {
        var tables = new TableFacade(new TableSetting("", "0123456789abcdef"), null!);
        ContentTables.Fill(tables.GetTableMap());
        context = CreateServices();
        InterfaceServices.AddTo(context);
        context.RegisterParentInstance(tables);
        context.RegisterInstance<IShopManager>(shop);
        Layouts.Define("Product", "stack Product\n    button slotButton");
        Layouts.Define("Shelf", "column Shelf\n    row slotNode\n    Product slotAsset");
        shelf = Layouts.Find("Shelf")!.Instantiate<Shelf>(Canvas.Transform);
    }

    [Fact]
    public void Every_product_has_its_slot_whatever_comes_and_goes()
    {
        shop.Products.Add(Make(1, 101));
        shelf.Show(10);
        shop.Products.Add(Make(2, 102));
        Assert.Equal([101, 102], Shown);

        shop.Products.RemoveAt(0);
        Assert.Equal([102], Shown);

        shelf.Hide();
        shop.Products.Clear();
        shop.Products.Add(Make(2, 202));
        shelf.Show(10);
        shop.Products.Add(Make(1, 201));
        Assert.Equal([202, 201], Shown);

        shop.Products.Clear();
        Assert.Empty(Shown);
    }

    [Fact]
    public void A_double_tap_buys_once_and_what_lies_there_now()
    {
        shop.Products.Add(Make(1, 101));
        shelf.Show(10);
        shop.Products.Clear();
        shop.Products.Add(Make(1, 102));
        var button = shelf.Object.GetComponentInChildren<Button>()!;
        button.Click();
        button.Click();
        Assert.Equal(["102"], Calls);
        shelf.Purchase.SetResult();
        button.Click();
        Assert.Equal(["102", "102"], Calls);
    }

    [Fact]
    public void Whoever_turns_away_while_goods_arrive_finds_them_all_later()
    {
        shop.Products.Add(Make(1, 1001));
        var onyx = Layouts.Find("Contents_Shop_Onyx")!.Instantiate<ContentsShopOnyxPresenter>(Canvas.Transform);
        onyx.Show((int)EShopId.ShopOnyx);
        var goods = onyx.Object.GetComponentInChildren<SlotBaseProductPresenter>()!.Object;
        onyx.OnBeginMove(1);
        Assert.Equal(0, goods.GetComponent<CanvasGroup>()!.Alpha);
        onyx.Hide();
        onyx.Show((int)EShopId.ShopOnyx);
        Assert.Equal(1, goods.GetComponent<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void Nobody_buys_other_goods_than_those_they_were_asked_about()
    {
        var offer = Make(1, 0);
        (offer.ItemId.Value, offer.ItemCount.Value) = (1000, 500);
        shop.Products.Add(offer);
        shelf.Show(10);
        Check(() => offer.ItemId.Value = 2000); // a new day
        Check(() =>
        {
            shop.Products.Clear();
            shop.Products.Add(Make(1, 10002));
        });

        void Check(Action change)
        {
            var answer = shelf.Ask(offer);
            shop.Reset.OnNext(Unit.Default); // the same goods
            Assert.False(answer.IsCompleted);
            change();
            shop.Reset.OnNext(Unit.Default);
            Step(0.1);
            Assert.False(Now(answer));
        }
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void Who_lacks_gold_is_shown_the_first_pack_that_is_large_enough_and_still_there(bool isFirstSoldOut, int slot)
    {
        var first = Make(1, 20000);
        first.SoldOut.Value = isFirstSoldOut;
        shop.Products.Add(first);
        shop.Products.Add(Make(2, 20001));
        var gold = Layouts.Find("Contents_Shop_Static")!.Instantiate<ContentsStaticShopPresenter>(Canvas.Transform);
        gold.Show((int)EShopId.ShopGold);
        gold.OnEndMove(400);
        Assert.Equal(
            [slot],
            gold.Object.GetComponentsInChildren<SlotBaseProductPresenter>()
                .Where(static pack => pack.Object.GetComponentInChildren<Animator>()!.Playing?.Name == "Wiggle")
                .Select(static pack => pack.Slot)
        );
    }

    [Fact]
    public void The_lucky_box_lies_only_in_its_own_place_when_the_arena_changes()
    {
        var lucky = new LuckyBox();
        context.RegisterInstance<ILuckyBoxModel>(lucky);
        shop.Products.Add(Make(12, 50201));
        shop.Products.Add(Make(23, 50302));
        var boxes = Layouts.Find("Contents_Shop_Box")!.Instantiate<ContentsShopBoxPresenter>(Canvas.Transform);
        boxes.Show((int)EShopId.ShopBox);
        lucky.Slot.Value = 23;
        Assert.Equal([12], boxes.Object.GetComponentsInChildren<SlotBaseProductPresenter>(false).Select(static slot => slot.Slot));
    }

    private IEnumerable<int> Shown =>
        shelf.Object.GetComponentsInChildren<Product>(false).OrderBy(static p => p.Transform.SiblingIndex).Select(static p => p.Id);

    private ShopProductModel Make(int slot, int productId)
    {
        var product = new ShopProductModel(10) { Slot = slot };
        product.ProductId.Value = productId;
        shelf.OnBuy = Say;
        return product;
    }

    private sealed class Shelf : ContentsShopPresenter
    {
        public TaskCompletionSource Purchase { get; } = new();

        public Action<string> OnBuy { get; set; } = static _ => { };

        public Task<bool> Ask(IShopProductModel product) => Ask<WindowPurchaseProductPresenter>(product);

        protected override Task OnPurchaseProduct(IShopProductModel productModel)
        {
            OnBuy($"{productModel.ProductId.CurrentValue}");
            return Purchase.Task;
        }
    }

    private sealed class Product : SlotBaseProductPresenter
    {
        public int Id { get; private set; }

        protected override void OnSetup(IShopProductModel productModel)
        {
            base.OnSetup(productModel);
            Id = productModel.ProductId.CurrentValue;
        }
    }

    private sealed class LuckyBox : ILuckyBoxModel
    {
        public ReactiveProperty<int> Slot { get; } = new(13);

        public ReadOnlyReactiveProperty<int> LuckyBoxSlot => Slot;

        public ReadOnlyReactiveProperty<int> LuckyBoxId => Slot;

        public ReadOnlyReactiveProperty<int> TimesLeftUntilLegendCard => Slot;

        public ReadOnlyReactiveProperty<bool> CanPurchase { get; } = new ReactiveProperty<bool>(true);

        public IReadOnlyReactiveList<int> LuckyCards { get; } = new ReactiveList<int>();

        public int GetLuckyCardCount(int cardId) => 0;

        public bool IsLuckyCard(int cardId) => false;
    }

    private sealed class Shop : IShopManager, IShopModel
    {
        public ReactiveList<IShopProductModel> Products { get; } = [];

        public IReadOnlyReactiveList<IShopProductModel> ProductModels => Products;

        public IReadOnlyReactiveDictionary<int, ShopModel> ShopModels { get; } = new ReactiveDictionary<int, ShopModel>();

        public ReadOnlyReactiveProperty<bool> IsOpen { get; } = new ReactiveProperty<bool>(true);

        public ReadOnlyReactiveProperty<bool> ExistNewlyProduct { get; } = new ReactiveProperty<bool>();

        public Subject<Unit> Reset { get; } = new();

        public Observable<Unit> OnResetProducts => Reset;

        public IShopModel GetShopModel(int shopId) => this;

        public T? GetShopModel<T>(int shopId)
            where T : ShopModel => null;

        public Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> PurchaseProduct(int slot, int count) =>
            Task.FromResult<(List<ItemInfo>?, List<ItemInfo>?)>(default);

        public void Confirm() { }

        public void ConfirmProduct(IShopProductModel productModel) { }

        public IEnumerable<IShopModel> GetScheduledShopModels() => [];

        public IEnumerable<IShopModel> GetScheduledShopModels(int category) => [];
    }
}
