namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Copies of a card that are for sale, and how far the player is with it.</summary>
public sealed class SlotShopCardPresenter : Presenter<IShopProductModel>
{
    [Inject]
    private readonly IPresetModel presetModel = null!;

    [Part]
    private readonly SlotCardPresenter slotCardPresenter = null!;

    [Part]
    private readonly Label countText = null!;

    [Part]
    private readonly SceneObject newMark = null!;

    protected override void OnSetup(IShopProductModel product)
    {
        int cardId = product.ItemId.CurrentValue;
        slotCardPresenter.HideOnHide(this).Show(presetModel.GetCardInfo(cardId));
        countText.SetCount(product.ItemCount.CurrentValue, EIntToStringFormat.XNumber);
        presetModel
            .OnAddCard.AsUnitObservable()
            .Prepend(Unit.Default)
            .Subscribe(_ => newMark.SetActive(!presetModel.IsOwnedCard(cardId)))
            .DisposeOnHide(this);
    }
}
