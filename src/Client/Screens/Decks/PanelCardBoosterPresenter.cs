namespace Vorn.Tiel.UI;

using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>The cards that play at lent levels for some days, and how long that lasts. The page puts the cards into it.</summary>
public sealed class PanelCardBoosterPresenter : Presenter
{
    [Inject]
    private readonly ICardBoosterModel cardBoosterModel = null!;

    [Inject]
    private readonly IPresetModel presetModel = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly BoosterCardSlot[] boosterCardSlots = [];

    [Part]
    private readonly TextSetterForTime timeText = null!;

    private ReadOnlyReactiveProperty<CardInfo?>[] Cards =>
        [
            cardBoosterModel.BoosterCardInfo1,
            cardBoosterModel.BoosterCardInfo2,
            cardBoosterModel.BoosterCardInfo3,
            cardBoosterModel.BoosterCardInfo4,
        ];

    /// <summary>Where the page puts a boosted card; none for other cards.</summary>
    public Transform? GetCardNode(int cardId) =>
        boosterCardSlots.Zip(Cards).FirstOrDefault(place => place.Second.CurrentValue?.Id == cardId).First?.CardNode;

    protected override void OnSetup()
    {
        foreach (var (slot, card) in boosterCardSlots.Zip(Cards))
            card.Merge(presetModel.OnUpdateDeck.Select(_ => card.CurrentValue)).Subscribe(now => Draw(slot, now)).DisposeOnHide(this);
        cardBoosterModel.LeftTime.Subscribe(timeText, static (left, text) => text.SetText(left)).DisposeOnHide(this);
    }

    private void Draw(BoosterCardSlot slot, CardInfo? card)
    {
        slot.Root.SetActive(card != null);
        if (card is null)
            return;

        slot.CardNameText.SetText(tableFacade.GetTable<TableCard>().GetValue(card.Id, false)?.sid_name ?? "");
        slot.EmptySlot.SetActive(presetModel.IsCardInDeck(card.Id));
    }

    private sealed class BoosterCardSlot
    {
        [Part]
        private readonly SceneObject root = null!;

        [Part]
        private readonly Area cardNode = null!;

        [Part]
        private readonly TextSetter cardNameText = null!;

        /// <summary>Stands for a card that lies in the deck.</summary>
        [Part]
        private readonly SceneObject emptySlot = null!;

        public SceneObject Root => root;

        public Area CardNode => cardNode;

        public TextSetter CardNameText => cardNameText;

        public SceneObject EmptySlot => emptySlot;
    }
}
