namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Copies of a card that are for sale, and how far the player is with it.</summary>
public sealed class SlotShopCardPresenter : Presenter<IShopProductModel>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly IPresetModel presetModel = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly CardProgressPresenter cardProgressPresenter = null!;

    [Part]
    private readonly Label countText = null!;

    [Part]
    private readonly SceneObject newMark = null!;

    protected override void OnSetup(IShopProductModel product)
    {
        var cardId = product.ItemId.CurrentValue;
        cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, cardId, false);
        countText.SetCount(product.ItemCount.CurrentValue, EIntToStringFormat.XNumber);
        presetModel
            .GetCardInfo(cardId)
            .Count.AsUnitObservable()
            .Merge(presetModel.OnAddCard.AsUnitObservable())
            .Merge(product.SoldOut.AsUnitObservable())
            .Subscribe(_ => ShowProgress(cardId, product.SoldOut.CurrentValue))
            .DisposeOnHide(this);
    }

    private void ShowProgress(int cardId, bool isSoldOut)
    {
        newMark.SetActive(!presetModel.IsOwnedCard(cardId));
        if (isSoldOut)
            cardProgressPresenter.Hide();
        else
            cardProgressPresenter.HideOnHide(this).Show(presetModel.GetCardInfo(cardId), 0);
    }
}
