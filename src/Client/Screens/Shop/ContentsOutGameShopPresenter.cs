#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class ContentsOutGameShopPresenter : Presenter
{
    [Part]
    private readonly ScrollView scrollRect = null!;

    [Part]
    private readonly SceneObject shopSlotRoot = null!;

    [Part]
    private readonly Template assetScheduledShop = null!;

    [Part]
    private readonly Button? probabilityButton;

    [Part]
    private readonly ShopAsset[] shopAssets = [];

    [Part]
    private readonly ContentsShopLuckyBoxGuidePresenter? luckyBoxGuidePresenter;

    [Part]
    private readonly ShopTab[] shopTabs = [];

    protected override void OnSetup() => throw new NotImplementedException();

    private sealed class ShopAsset
    {
        [Part]
        private readonly float id;

        [Part]
        private readonly Template asset = null!;
    }

    private sealed class ShopTab
    {
        [Part]
        private readonly Toggle toggle = null!;

        [Part]
        private readonly SlotNotiSetter notiSetter = null!;
    }
}
