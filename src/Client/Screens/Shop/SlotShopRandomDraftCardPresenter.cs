#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotShopRandomDraftCardPresenter : Presenter<IShopProductModel>
{
    [Part]
    private readonly Image? cardImage;

    [Part]
    private readonly TextSetter? gradeText;

    [Part]
    private readonly Label? countText;

    [Part]
    private readonly TextSetter? nameText;

    protected override void OnSetup(IShopProductModel shopProductModel) => throw new NotImplementedException();
}
