namespace Vorn.Tiel.Model;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <summary>Sees to it that the shops of the day offer what belongs to this day, as soon as the player looks at them.</summary>
public sealed class ShopInitializer : ModelBase
{
    private static readonly TimeSpan RequestBreak = TimeSpan.FromSeconds(2);
    private static readonly int[] DailyShop = [(int)EShopId.ShopDaily];
    private static readonly int[] AllShops = [(int)EShopId.ShopDaily, (int)EShopId.ShopArenaPackage];

    private readonly RMShopDaily rmShopDaily;
    private readonly ISeasonModel seasonModel;
    private readonly INavigationOutGameModel navigationOutGameModel;
    private bool isRequesting;

    public ShopInitializer(
        ServerResponseMap serverResponseMap,
        ISeasonModel seasonModel,
        ITimeModel timeModel,
        INavigationOutGameModel navigationOutGameModel
    )
    {
        rmShopDaily = serverResponseMap.Get<RMShopDaily>();
        (this.seasonModel, this.navigationOutGameModel) = (seasonModel, navigationOutGameModel);
        seasonModel
            .BandId.CombineLatest(navigationOutGameModel.SelectedType, static (band, _) => band)
            .Where(static band => band > 0)
            .Subscribe(_ =>
            {
                if (rmShopDaily.KeyTimestamp.CurrentValue == 0)
                    Begin(AllShops);
                if (!rmShopDaily.IsUpdated)
                    RefreshIfVisited();
            })
            .AddToModel(this);
        rmShopDaily.OnInitComplete.SelectMany(_ => timeModel.NextUserDayStartTimestamp).Subscribe(CheckAge).AddToModel(this);
    }

    /// <summary>Asks until the server has new offers.</summary>
    public async Task<bool> RequestShopGetInfo(int[] shopIds)
    {
        isRequesting = true;
        try
        {
            for (var old = rmShopDaily.KeyTimestamp.CurrentValue; this.MayAsk(); )
            {
                await new RequestShopGetInfo(shopIds).InBackground().Request();
                if (rmShopDaily.KeyTimestamp.CurrentValue > old)
                    break;

                await Task.Delay(RequestBreak, Stage.Current.TimeProvider);
            }
        }
        finally
        {
            isRequesting = false;
        }

        return true;
    }

    private void CheckAge(int nextDay)
    {
        if (!rmShopDaily.IsOlderThan(nextDay))
            return;

        rmShopDaily.IsUpdated = false;
        foreach (var product in rmShopDaily.Products)
            product.SyncComplete.Value = false;
        if (seasonModel.BandId.CurrentValue > 0)
            RefreshIfVisited();
    }

    private void RefreshIfVisited()
    {
        if (navigationOutGameModel.SelectedType.CurrentValue == ENavigationType.Shop)
            Begin(DailyShop);
    }

    private void Begin(int[] shopIds)
    {
        if (!isRequesting)
            RequestShopGetInfo(shopIds).FireAndForget();
    }
}
