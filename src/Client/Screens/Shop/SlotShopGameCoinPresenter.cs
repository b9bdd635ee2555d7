#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotShopGameCoinPresenter : Presenter<IShopProductModel>
{
    [Part]
    private readonly Image? iconImage;

    [Part]
    private readonly TextSetter? nameText;

    [Part]
    private readonly Label? countText;

    [Part]
    private readonly SceneObject? emphasis;

    protected override void OnSetup(IShopProductModel shopProductModel) => throw new NotImplementedException();
}
