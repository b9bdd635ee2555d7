namespace Vorn.Tiel.Model;

using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.UI;

/// <summary>The newest cards from the clan, as their toast shows them.</summary>
public sealed class ClanCardRequestMessageModel : ModelBase, IClanSupportMessageModel
{
    private readonly ReactiveProperty<int> cardId = new();
    private readonly ReactiveProperty<int> cardCurCount = new();
    private readonly ReactiveProperty<int> cardMaxCount = new();
    private readonly ReactiveProperty<string> nick = new("");
    private readonly ReactiveProperty<bool> pass = new();

    public ClanCardRequestMessageModel(RMOfflineEvent.EventData gift) => Set(gift);

    public ReadOnlyReactiveProperty<int> CardId => cardId;

    public ReadOnlyReactiveProperty<int> CardCurCount => cardCurCount;

    public ReadOnlyReactiveProperty<int> CardMaxCount => cardMaxCount;

    public ReadOnlyReactiveProperty<string> Nick => nick;

    public ReadOnlyReactiveProperty<bool> Pass => pass;

    public void Set(RMOfflineEvent.EventData gift)
    {
        cardId.Value = gift.DonateCardId;
        cardMaxCount.Value = gift.DonateCardMaxCount;
        cardCurCount.Value = gift.DonateCardCurCount;
        nick.Value = gift.DonateUserNick ?? "";
        pass.Value = gift.DonateUserPass;
    }

    protected override void OnDispose() => Disposable.Combine(cardId, cardCurCount, cardMaxCount, nick, pass).Dispose();
}
