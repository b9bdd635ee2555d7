namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A card of the player: its level, and how far it is to the next one. It follows the card. Taps belong to its owner.</summary>
[ResourceKey("Slot_Card")]
public class SlotCardPresenter : Presenter<CardInfo>, IUpgradeAvailableObservable
{
    private readonly ReactiveProperty<bool> upgradeAvailable = new();

    [Inject]
    protected readonly TableFacade tableFacade = null!;

    [Inject]
    protected readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly CardImageSetter? cardImageSetter;

    [Part]
    private readonly TextSetter? levelText;

    /// <summary>What only a card has that is the player's own: a level, copies.</summary>
    [Part]
    private readonly SceneObject[]? ownedOnly;

    [Part]
    private readonly TextSetter? countText;

    [Part]
    private readonly SceneObject? normalProgressRoot;

    [Part]
    private readonly BarImageScaler? normalProgressImage;

    [Part]
    private readonly SceneObject? fullProgressRoot;

    [Part]
    private readonly BarImageScaler? fullProgressImage;

    [Part]
    private readonly SceneObject? upgradeAvailableText;

    [Part]
    private readonly SceneObject? maxLevelRoot;

    [Part]
    private readonly TextSetter? maxLevelText;

    [Part]
    private readonly SlotCardBoosterPresenter? slotCardBoosterPresenter;

    public ReadOnlyReactiveProperty<bool> UpgradeAvailable => upgradeAvailable;

    public SceneObject ButtonNode => Object;

    /// <summary>Of a card that the player lacks, only the shadow shows.</summary>
    public void ShowOwned(bool isOwned)
    {
        if (cardImageSetter != null)
            cardImageSetter.IsOwned = isOwned;
        foreach (var part in ownedOnly ?? [])
            part.SetActive(isOwned);
    }

    protected override void OnSetup(CardInfo card)
    {
        var grade = tableFacade.GetTable<TableCard>()[card.Id].grade;
        if (cardImageSetter != null)
            card.IsActiveSpecialRune.Subscribe(isActive =>
                    cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, card.Id, isActive)
                )
                .DisposeOnHide(this);
        if (levelText != null)
            card.Level.Subscribe(levelText, static (level, text) => text.SetTextFormat("card_level", level)).DisposeOnHide(this);
        card.Level.CombineLatest(card.Count, static (level, count) => (level, count))
            .Subscribe(now => ShowProgress(grade, now.level, now.count))
            .DisposeOnHide(this);
        slotCardBoosterPresenter?.HideOnHide(this).Show(card);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        upgradeAvailable.Dispose();
    }

    private void ShowProgress(int grade, int level, int count)
    {
        var next = tableFacade.GetTable<TableCardLv>().GetValue(grade, level + 1, false);
        var isReady = next != null && count >= next.req_card;
        upgradeAvailable.Value = isReady;
        countText.SetActiveIfNotNull(next != null);
        normalProgressRoot.SetActiveIfNotNull(next != null && !isReady);
        fullProgressRoot.SetActiveIfNotNull(isReady);
        upgradeAvailableText.SetActiveIfNotNull(isReady);
        maxLevelRoot.SetActiveIfNotNull(next is null);
        if (next is null)
        {
            maxLevelText?.SetMarkup(global::TableExtension.GetMaxCardCount(count));
            return;
        }

        countText.SetRawTextIfNotNull($"{Numerals.Write(count)} / {Numerals.Write(next.req_card)}");
        if ((isReady ? fullProgressImage : normalProgressImage) is { } bar)
            bar.Rate = count / (float)next.req_card;
    }
}
