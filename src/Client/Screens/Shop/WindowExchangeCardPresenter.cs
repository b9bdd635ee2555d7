#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Card_Exchange")]
public sealed class WindowExchangeCardPresenter : WindowPresenter<CardInfo, IObserver<bool>>
{
    [Part]
    private readonly Image? jokerCardImage;

    [Part]
    private readonly Label? jokerCardCountText;

    [Part]
    private readonly SlotCardPresenter? slotCardPresenter;

    [Part]
    private readonly Label? exchangeCardCountText;

    [Part]
    private readonly Button? exchangeButton;

    [Part]
    private readonly GrayScaleController? exchangeButtonGrayScaleController;

    protected override void OnSetup(CardInfo cardInfo, IObserver<bool> isSo) => throw new NotImplementedException();
}
