#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public class SlotBaseProductPresenter : Presenter<IShopProductModel>
{
    [Part]
    private readonly Button slotButton = null!;

    [Part]
    private readonly Animator? slotAnimator;

    [Part]
    private readonly SceneObject? loadingObject;

    protected override void OnSetup(IShopProductModel shopProductModel) => throw new NotImplementedException();
}
