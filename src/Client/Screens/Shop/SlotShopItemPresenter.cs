namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

/// <summary>Goods of which picture, name and number say enough: random cards, cards to choose, passes.</summary>
public sealed class SlotShopItemPresenter : Presenter<IShopProductModel>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly Image itemImage = null!;

    [Part]
    private readonly TextSetter? nameText;

    /// <summary>Of cards that chance or the player chooses.</summary>
    [Part]
    private readonly TextSetter gradeText = null!;

    [Part]
    private readonly Label countText = null!;

    protected override void OnSetup(IShopProductModel product)
    {
        var itemId = product.ItemId.CurrentValue;
        var row = tableFacade.GetTable<TableShopProduct>().GetValue(product.ProductId.CurrentValue, false);
        nameText?.SetText(row?.sid_name ?? tableFacade.GetItemNameSid(itemId));
        itemImage.SetSprite(spriteAssetContainer, row?.rid_icon ?? tableFacade.GetItemIconRid(itemId));
        var (grade, cards) =
            tableFacade.GetTable<TableRcard>().GetValue(itemId, false) is { } random ? ((ECardGrade)random.grade, random.cnt)
            : tableFacade.GetTable<TableRdcard>().GetValue(itemId, false) is { } choice ? ((ECardGrade)choice.grade, choice.cnt)
            : (ECardGrade.Undefined, 1);
        if (grade == ECardGrade.Undefined && tableFacade.GetTable<TableItem>().GetItemCategory(itemId) == EItemCategory.rdcard)
            Log.Error($"-76399|Not found tc_rdcard. (id : {itemId})");
        gradeText.SetActive(grade != ECardGrade.Undefined);
        if (grade != ECardGrade.Undefined)
            gradeText.SetText(grade.ToSid(), text => grade.InColour(text));
        countText.SetCount(cards * product.ItemCount.CurrentValue, EIntToStringFormat.XNumber, 2);
    }
}
