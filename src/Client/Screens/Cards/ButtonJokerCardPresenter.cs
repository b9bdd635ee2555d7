#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using SkiaSharp;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class ButtonJokerCardPresenter : Presenter<CardInfo>
{
    [Part]
    private readonly Image jokerIconImage = null!;

    [Part]
    private readonly Label countText = null!;

    [Part]
    private readonly SKColor purchasableColor;

    [Part]
    private readonly SKColor cantPurchaseColor;

    [Part]
    private readonly GrayScaleController grayScaleController = null!;

    protected override void OnSetup(CardInfo cardInfo) => throw new NotImplementedException();
}
