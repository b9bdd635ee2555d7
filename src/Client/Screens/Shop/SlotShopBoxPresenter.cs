namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A box that is for sale, and what is special about it.</summary>
public sealed class SlotShopBoxPresenter : Presenter<IShopProductModel>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ILuckyBoxModel luckyBoxModel = null!;

    [Part]
    private readonly Image boxImage = null!;

    [Part]
    private readonly TextSetter nameText = null!;

    [Part]
    private readonly TextSetter? arenaText;

    /// <summary>Boxes until the next legendary card.</summary>
    [Part]
    private readonly Label luckyBoxLegendFailCountText = null!;

    /// <summary>The card that the box is about.</summary>
    [Part]
    private readonly CardImageSetter contractCardImageSetter = null!;

    protected override void OnSetup(IShopProductModel product)
    {
        var boxId = product.ItemId.CurrentValue;
        var type = tableFacade.GetBoxType(boxId);
        nameText.SetText(tableFacade.GetBoxSid(boxId));
        arenaText?.SetArena(tableFacade, boxId);
        boxImage.SetSprite(spriteAssetContainer, tableFacade.GetItemIconRid(boxId));
        luckyBoxLegendFailCountText.SetActiveIfNotNull(type == EBoxType.LuckyCard);
        if (type == EBoxType.LuckyCard)
            luckyBoxModel
                .TimesLeftUntilLegendCard.SubscribeToText(luckyBoxLegendFailCountText, static left => $"{left}")
                .DisposeOnHide(this);
        contractCardImageSetter.SetActiveIfNotNull(type == EBoxType.Contract);
        if (type == EBoxType.Contract)
            contractCardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, product.ExtraValue.CurrentValue, false);
    }
}
