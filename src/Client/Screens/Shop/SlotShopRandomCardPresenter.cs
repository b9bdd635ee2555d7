#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotShopRandomCardPresenter : Presenter<IShopProductModel>
{
    [Part]
    private readonly Image randomCardImage = null!;

    [Part]
    private readonly TextSetter nameText = null!;

    [Part]
    private readonly TextSetter? gradeText;

    [Part]
    private readonly Label? countText;

    [Part]
    private readonly CardGradeActivator cardGradeActivator = null!;

    protected override void OnSetup(IShopProductModel shopProductModel) => throw new NotImplementedException();
}
