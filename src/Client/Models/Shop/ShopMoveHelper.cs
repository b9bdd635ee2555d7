namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using R3;

/// <summary>Lets any screen ask the shop page to bring a shop into view. Nobody hears it while the page isn't there.</summary>
public interface IShopMoveHelper
{
    Observable<(EShopId ShopId, int Value)> MoveToObservable { get; }

    Observable<List<EShopId>> MoveToShopsObservable { get; }

    /// <param name="notEnough">Goes to the shop: the coins that are missing, or a slot to point at. 0 says nothing.</param>
    void MoveTo(EShopId shopId, int notEnough);

    void MoveTo(List<EShopId> shopIds);
}

/// <inheritdoc cref="IShopMoveHelper"/>
public sealed class ShopMoveHelper : ModelBase, IShopMoveHelper
{
    private readonly Subject<(EShopId ShopId, int Value)> moveTo = new();
    private readonly Subject<List<EShopId>> moveToShops = new();

    public Observable<(EShopId ShopId, int Value)> MoveToObservable => moveTo;

    public Observable<List<EShopId>> MoveToShopsObservable => moveToShops;

    public void MoveTo(EShopId shopId, int notEnough) => moveTo.OnNext((shopId, notEnough));

    public void MoveTo(List<EShopId> shopIds) => moveToShops.OnNext(shopIds);

    protected override void OnDispose()
    {
        moveTo.Dispose();
        moveToShops.Dispose();
    }
}
