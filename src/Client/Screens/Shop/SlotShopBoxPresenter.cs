#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotShopBoxPresenter : Presenter<IShopProductModel>
{
    [Part]
    private readonly Image? boxImage;

    [Part]
    private readonly TextSetter? nameText;

    [Part]
    private readonly TextSetter? arenaText;

    [Part]
    private readonly SceneObject emphasis = null!;

    [Part]
    private readonly SceneObject? boxModelNode;

    [Part]
    private readonly SceneObject? luckyBoxLegendFailNode;

    [Part]
    private readonly Label? luckyBoxLegendFailCountText;

    [Part]
    private readonly SceneObject? contractCardNode;

    [Part]
    private readonly CardImageSetter? contractCardImageSetter;

    protected override void OnSetup(IShopProductModel shopProductModel) => throw new NotImplementedException();
}
