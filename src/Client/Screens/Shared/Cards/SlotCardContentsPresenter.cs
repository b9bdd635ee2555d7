namespace Vorn.Tiel.UI;

using System.Numerics;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A card of the collection, whether the player has it or not.</summary>
[ResourceKey("Slot_Card_Contents")]
public sealed class SlotCardContentsPresenter : Presenter<CardInfo>, IUpgradeAvailableObservable
{
    private (Vector2 Align, Vector2 Offset) place;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ICardDeckQuery cardDeckQuery = null!;

    [Inject]
    private readonly IPresetModel presetModel = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Part]
    private readonly SlotCardPresenter slotCardPresenter = null!;

    /// <summary>"owned" or "unowned".</summary>
    [Part]
    private readonly StateActivator? stateActivator;

    /// <summary>Where a card can be won that the player doesn't have.</summary>
    [Part]
    private readonly TextSetter? arenaText;

    [Part]
    private readonly SlotCardBoosterPresenter? slotCardBoosterPresenter;

    public ReadOnlyReactiveProperty<bool> UpgradeAvailable => slotCardPresenter.UpgradeAvailable;

    public SceneObject ButtonNode => Object;

    /// <summary>Puts it back to where the layout has it, before it goes into another group.</summary>
    public void Reset() => (Area.Align, Area.Offset) = place;

    protected override void OnWake() => place = (Area.Align, Area.Offset);

    protected override void OnSetup(CardInfo card)
    {
        slotCardPresenter.HideOnHide(this).Show(card);
        ShowOwned(card.Id);
        presetModel.OnAddCard.Where(card.Id, static (added, id) => added.Id == id).Subscribe(c => ShowOwned(c.Id)).DisposeOnHide(this);
        if (arenaText != null && tableFacade.GetTable<TableCard>().GetValue(card.Id, false) is { arena: var needed })
            seasonModel
                .Arena.Subscribe(arena =>
                    arenaText.Set(arena >= needed ? TextSetter.FromRawText("") : TextSetter.FromFormat("arena", needed))
                )
                .DisposeOnHide(this);
        slotCardBoosterPresenter?.HideOnHide(this).Show(card);
    }

    private void ShowOwned(int cardId)
    {
        var isOwned = cardDeckQuery.IsOwnedCard(cardId);
        stateActivator?.SetState(isOwned ? "owned" : "unowned");
        arenaText.SetActiveIfNotNull(!isOwned);
        slotCardPresenter.ShowOwned(isOwned);
    }
}
