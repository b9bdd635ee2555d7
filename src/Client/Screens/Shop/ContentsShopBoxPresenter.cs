#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class ContentsShopBoxPresenter : ContentsShopPresenter
{
    [Part]
    private readonly SceneObject? luckyBoxImage;

    [Part]
    private readonly ContentsShopLuckyBoxGuidePresenter? luckyBoxGuidePresenter;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
