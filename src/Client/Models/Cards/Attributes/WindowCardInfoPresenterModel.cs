namespace Vorn.Tiel.Model;

using System.Globalization;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Table;

/// <inheritdoc cref="IWindowCardInfoPresenterModel"/>
public sealed class WindowCardInfoPresenterModel(TableFacade tableFacade, ServerResponseMap responseMap, IGameEventLogger gameEventLogger)
    : ModelBase,
        IWindowCardInfoPresenterModel
{
    private readonly TableCard tableCard = tableFacade.GetTable<TableCard>();

    public int CardId { get; private set; }

    public ECardType CardType { get; private set; }

    public string ImageName { get; private set; } = "";

    public ReadOnlyReactiveProperty<int> FavoriteCardId { get; } = responseMap.Get<RMUser>().FavoriteCardId;

    public void Update(int cardId)
    {
        var card = tableCard[cardId];
        (CardId, CardType, ImageName) = (cardId, card.GetCardType(), card.rid_img);
    }

    public Task<bool> RequestUpgrade(int curCardLevel)
    {
        gameEventLogger.LogEvent(
            EGameEventKey.CARD_LEVEL_UP,
            gameEventLogger
                .MakeDefaultParam()
                .AddKeyValue("cardId", CardId.ToString(CultureInfo.InvariantCulture))
                .AddKeyValue("cardLevel", curCardLevel.ToString(CultureInfo.InvariantCulture))
        );
        return new RequestCardUpgrade(CardId).RequestDone();
    }

    public Task<bool> RequestFavoriteCard() =>
        FavoriteCardId.CurrentValue == CardId ? Task.FromResult(true) : new RequestCardProfile(CardId).RequestDone();
}
