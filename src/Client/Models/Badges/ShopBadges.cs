namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;

/// <summary>The shop of arena packages shows its news at once, whatever lessons the player still has before them.</summary>
public class NotiInfoExistNewlyArenaPackage : NotiInfo
{
    public NotiInfoExistNewlyArenaPackage(IShopManager shopManager, ITutorialModel? tutorialModel = null)
        : base(ENotiIconType.New, Observe(shopManager, tutorialModel)) { }

    protected NotiInfoExistNewlyArenaPackage(Observable<int> counts)
        : base(ENotiIconType.New, counts) { }

    protected static Observable<int> Observe(IShopManager shopManager, ITutorialModel? tutorialModel) =>
        shopManager
            .Find<ShopModel>(EShopId.ShopArenaPackage)
            .SelectMany(shop =>
                shop.ExistNewlyProduct.OnceTutorialIsOver(tutorialModel).Prepend(shop.ExistNewlyProduct.CurrentValue ? 1 : 0)
            );
}

public sealed class NotiInfoExistNewlyArenaPackageOnCategory(
    TableFacade tableFacade,
    IShopManager shopManager,
    int category,
    ITutorialModel? tutorialModel = null
)
    : NotiInfoExistNewlyArenaPackage(
        tableFacade.IsOfCategory(EShopId.ShopArenaPackage, category) ? Observe(shopManager, tutorialModel) : BadgeStreams.Nothing
    );

public class NotiInfoExistNewlyDailyPackage : NotiInfo
{
    public NotiInfoExistNewlyDailyPackage(IShopManager shopManager, ITutorialModel? tutorialModel = null)
        : base(ENotiIconType.Red, Observe(shopManager, tutorialModel)) { }

    protected NotiInfoExistNewlyDailyPackage(Observable<int> counts)
        : base(ENotiIconType.Red, counts) { }

    protected static Observable<int> Observe(IShopManager shopManager, ITutorialModel? tutorialModel) =>
        shopManager.Find<DailyShopModel>(EShopId.ShopDaily).SelectMany(shop => shop.ExistNewlyProduct.OnceTutorialIsOver(tutorialModel));
}

public sealed class NotiInfoExistNewlyDailyPackageOnCategory(
    TableFacade tableFacade,
    IShopManager shopManager,
    int category,
    ITutorialModel? tutorialModel = null
)
    : NotiInfoExistNewlyDailyPackage(
        tableFacade.IsOfCategory(EShopId.ShopDaily, category) ? Observe(shopManager, tutorialModel) : BadgeStreams.Nothing
    );

/// <summary>Follows whichever of the shops that sell by plan has told last.</summary>
public class NotiInfoExistNewlyScheduleProduct : NotiInfo
{
    public NotiInfoExistNewlyScheduleProduct(IShopManager shopManager, ITutorialModel? tutorialModel = null)
        : this(shopManager.GetScheduledShopModels(), tutorialModel) { }

    protected NotiInfoExistNewlyScheduleProduct(IEnumerable<IShopModel> shops, ITutorialModel? tutorialModel)
        : base(ENotiIconType.Red, shops.Select(shop => shop.ExistNewlyProduct.OnceTutorialIsOver(tutorialModel)).Merge()) { }
}

public sealed class NotiInfoExistNewlyScheduleProductOnCategory(
    IShopManager shopManager,
    int category,
    ITutorialModel? tutorialModel = null
) : NotiInfoExistNewlyScheduleProduct(shopManager.GetScheduledShopModels(category), tutorialModel);

/// <summary>Any of the shops that open on some days of the week.</summary>
public class NotiInfoExistNewlyWeeklyProduct : NotiInfo
{
    public NotiInfoExistNewlyWeeklyProduct(TableFacade tableFacade, IShopManager shopManager, ITutorialModel? tutorialModel = null)
        : this(tableFacade, shopManager, static _ => true, tutorialModel) { }

    protected NotiInfoExistNewlyWeeklyProduct(
        TableFacade tableFacade,
        IShopManager shopManager,
        Func<tc_shop, bool> counts,
        ITutorialModel? tutorialModel
    )
        : base(
            ENotiIconType.Red,
            tutorialModel
                .IsComplete()
                .Where(static isComplete => isComplete)
                .Take(1)
                .SelectMany(_ => Observable.CombineLatest(GetExistWeekly(tableFacade, shopManager, counts)))
                .Select(static flags => flags.Contains(true))
        ) { }

    private static IEnumerable<Observable<bool>> GetExistWeekly(
        TableFacade tableFacade,
        IShopManager shopManager,
        Func<tc_shop, bool> counts
    ) =>
        tableFacade
            .GetTable<TableShop>()
            .Where(row => !string.IsNullOrEmpty(row.open_weekday) && counts(row))
            .Select(row => shopManager.GetShopModel(row.id_shop))
            .OfType<IShopModel>()
            .Select(static shop => shop.ExistNewlyProduct);
}

public sealed class NotiInfoExistNewlyWeeklyProductOnCategory(
    TableFacade tableFacade,
    IShopManager shopManager,
    int category,
    ITutorialModel? tutorialModel = null
) : NotiInfoExistNewlyWeeklyProduct(tableFacade, shopManager, row => row.shop_category == category, tutorialModel);

/// <summary>One product.</summary>
public sealed class NotiInfoIsNewlyWeeklyProduct(IShopManager shopManager, int shopId, int productId, ITutorialModel? tutorialModel = null)
    : NotiInfo(ENotiIconType.Red, shopManager.GetShopModel<StaticShopModel>(shopId).IsNewly(productId).OnceTutorialIsOver(tutorialModel));

/// <inheritdoc cref="NotiInfoIsNewlyWeeklyProduct"/>
public sealed class NotiInfoIsNewlyArenaPackageProduct(
    TableFacade tableFacade,
    IShopManager shopManager,
    int productId,
    ITutorialModel? tutorialModel = null
)
    : NotiInfo(
        ENotiIconType.New,
        tableFacade.GetTable<TableShopProduct>().GetValue(productId, false)?.id_shop == (int)EShopId.ShopArenaPackage
            ? shopManager
                .Find<ShopModel>(EShopId.ShopArenaPackage)
                .SelectMany(shop => shop.IsNewly(productId).OnceTutorialIsOver(tutorialModel))
            : BadgeStreams.Nothing
    );

/// <inheritdoc cref="NotiInfoIsNewlyWeeklyProduct"/>
public sealed class IsNewlyScheduleProduct(TableFacade tableFacade, IShopManager shopManager, int productId)
    : NotiInfo(
        ENotiIconType.Red,
        tableFacade.GetTable<TableShopProduct>().GetValue(productId, false) is { } product
            ? shopManager.GetShopModel<StaticShopModel>(product.id_shop).IsNewly(productId)
            : Observable.Return(false)
    );

file static class ShopStreams
{
    public static bool IsOfCategory(this TableFacade tableFacade, EShopId shopId, int category) =>
        tableFacade.GetTable<TableShop>().GetValue((int)shopId, false)?.shop_category == category;

    /// <summary>The shop, as soon as it is there.</summary>
    public static Observable<T> Find<T>(this IShopManager shopManager, EShopId shopId)
        where T : ShopModel =>
        shopManager.GetShopModel<T>((int)shopId) is { } shop
            ? Observable.Return(shop)
            : shopManager
                .ShopModels.OnAdd.Where(added => added.Key == (int)shopId)
                .Select(static added => added.Value)
                .OfType<ShopModel, T>()
                .Take(1);

    /// <summary>Each time that the shop is filled anew, another model stands for the product.</summary>
    public static Observable<bool> IsNewly(this IShopModel? shop, int productId) =>
        shop?.OnResetProducts.Now()
            .Select(_ =>
                shop.ProductModels.FirstOrDefault(product => product.ProductId.CurrentValue == productId)?.IsNewly
                ?? Observable.Return(false)
            )
            .Switch()
        ?? Observable.Return(false);
}
