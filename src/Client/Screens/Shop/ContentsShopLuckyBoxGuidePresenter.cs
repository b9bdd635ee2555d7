#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class ContentsShopLuckyBoxGuidePresenter : Presenter
{
    [Part]
    private readonly Button? moveToShopButton;

    [Part]
    private readonly SceneObject? cardNode;

    [Part]
    private readonly Template slotCardAsset = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
