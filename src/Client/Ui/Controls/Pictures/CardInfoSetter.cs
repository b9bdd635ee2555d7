namespace Vorn.Tiel.UI.Control;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Shows a card, and from which arena on it can be won.</summary>
[JoinsParts]
public sealed class CardInfoSetter : Component
{
    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly TextSetter? arenaText;

    public void SetCardInfo(ISpriteAssetContainer spriteContainer, TableFacade tableFacade, CardInfo cardInfo)
    {
        cardImageSetter.SetCardImage(spriteContainer, tableFacade, cardInfo.Id, cardInfo.IsActiveSpecialRune.Value);
        arenaText?.SetArena(tableFacade.GetTable<TableCard>().GetValue(cardInfo.Id, false)?.arena ?? 0);
    }
}
