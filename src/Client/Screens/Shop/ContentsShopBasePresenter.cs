namespace Vorn.Tiel.UI;

/// <summary>A shop on the shop page, by its id.</summary>
public abstract class ContentsShopBasePresenter : Presenter<int>
{
    /// <summary>The page sets out for this shop. What the value means is up to the shop: missing coins, a slot.</summary>
    public virtual void OnBeginMove(int value) { }

    /// <summary>The page has arrived; not for a value of 0.</summary>
    public virtual void OnEndMove(int value) { }
}
