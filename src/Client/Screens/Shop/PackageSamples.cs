namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;

/// <summary>Packages in all their arrangements.</summary>
internal static class PackageSamples
{
    [Sample("packages")]
    public static Task Packages(Context services)
    {
        PassSamples.AddSeason(services, """ "soul": 127 """);
        return services.Open<SamplePackagesPresenter>(static page => page.Show());
    }
}

/// <summary>One package about a card, one about two, one of emoticons, and one with a bit of everything, which is sold out.</summary>
[ResourceKey("Sample_Packages")]
public sealed class SamplePackagesPresenter : Presenter
{
    private static readonly int[] Products = [60004, 90002, 90003, 70001];
    private static readonly (int, int)[] Everything = [(12009, 3), (3076, 2), (4103, 1), (2000, 50), (1006, 40), (1010104, 2), (5001, 1)];

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly SlotShopPackagePresenter[] slots = null!;

    protected override void OnSetup()
    {
        for (var i = 0; i < slots.Length; i++)
            slots[i].HideOnHide(this).Show(Make(tableFacade.GetTable<TableShopProduct>()[Products[i]], i == slots.Length - 1));
    }

    private static ShopProductModel Make(tc_shop_product row, bool isSoldOut)
    {
        var product = new ShopProductModel(row.id_shop) { Slot = row.slot };
        (product.ProductId.Value, product.PriceId.Value, product.Price.Value) = (row.id_product, row.price_id_item, row.price_cnt);
        (product.SyncComplete.Value, product.SoldOut.Value) = (true, isSoldOut);
        foreach (var item in row.GetMetaInspectItems() ?? [])
            product.NestedItems.Add((item.ItemId, item.MinCount));
        if (isSoldOut)
            foreach (var item in Everything)
                product.NestedItems.Add(item);
        return product;
    }
}
