#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotShopCardPresenter : Presenter<IShopProductModel>
{
    [Part]
    private readonly TextSetter? nameText;

    [Part]
    private readonly TextSetter? gradeText;

    [Part]
    private readonly SlotCardPresenter? slotCardPresenter;

    [Part]
    private readonly Label? countText;

    [Part]
    private readonly SceneObject cardGaugeObject = null!;

    [Part]
    private readonly SceneObject? bgObject;

    [Part]
    private readonly SceneObject? newMark;

    protected override void OnSetup(IShopProductModel shopProductModel) => throw new NotImplementedException();
}
