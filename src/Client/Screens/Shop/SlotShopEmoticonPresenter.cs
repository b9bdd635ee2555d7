#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotShopEmoticonPresenter : SlotBaseProductPresenter
{
    [Part]
    private readonly SlotShopPricePresenter? slotShopPricePresenter;

    [Part]
    private readonly ClipOutgameEmoticonPresenter emoticonPresenter = null!;

    [Part]
    private readonly TextSetter? emoticonNameText;

    protected override void OnSetup(IShopProductModel shopProductModel) => throw new NotImplementedException();
}
