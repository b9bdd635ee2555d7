namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>A product on a shelf, in whatever form. A tap buys it.</summary>
public abstract class SlotBaseProductPresenter : Presenter<IShopProductModel>
{
    [Part]
    protected readonly Button slotButton = null!;

    [Part]
    private readonly Animator? slotAnimator;

    /// <summary>Shown until the server has said what is for sale.</summary>
    [Part]
    private readonly SceneObject? loadingObject;

    /// <summary>The product's number in its shop.</summary>
    public int Slot { get; private set; }

    /// <summary>Buys with a tap. Until that has ended, the slot can't be tapped again.</summary>
    public IDisposable BindToOnClick(Func<int, Task> task) => slotButton.BindToOnClick(() => task(Slot)).DisposeOnDestroy(this);

    /// <summary>Says: this one is what you need.</summary>
    public void PlayRecommendEffect() => slotAnimator?.Play("Wiggle");

    protected override void OnSetup(IShopProductModel productModel)
    {
        Slot = productModel.Slot;
        productModel
            .SyncComplete.Subscribe(this, static (isKnown, slot) => slot.loadingObject.SetActiveIfNotNull(!isKnown))
            .DisposeOnHide(this);
    }
}
