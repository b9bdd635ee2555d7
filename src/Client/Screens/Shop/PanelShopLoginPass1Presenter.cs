#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class PanelShopLoginPass1Presenter : Presenter
{
    [Part]
    private readonly Button button = null!;

    [Part]
    private readonly TextSetter? productNameText;

    [Part]
    private readonly ImageSetter imageSetter = null!;

    [Part]
    private readonly StateActivator valueStateActivator = null!;

    [Part]
    private readonly Label? valueText;

    [Part]
    private readonly SlotShopPricePresenter? shopPricePresenter;

    [Part]
    private readonly SceneObject? leftDayRoot;

    [Part]
    private readonly TextSetter leftDayText = null!;

    [Part]
    private readonly ObjectGroup? receivableRoot;

    [Part]
    private readonly ObjectGroup? canNotReceivableRoot;

    [Part]
    private readonly ObjectGroup? receivedRoot;

    [Part]
    private readonly SlotRewardPresenter? slotRewardPresenter;

    protected override void OnSetup() => throw new NotImplementedException();
}
