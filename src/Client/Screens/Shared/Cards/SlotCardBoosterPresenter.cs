namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>What a booster lends to a card for a while: a higher level, better runes.</summary>
public sealed class SlotCardBoosterPresenter : Presenter<CardInfo>
{
    private readonly ReactiveProperty<bool> isBooster = new();

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IRuneManager runeManager = null!;

    [Inject]
    private readonly ICardDeckQuery cardDeckQuery = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    /// <summary>The card's own level, which the lent one covers.</summary>
    [Part]
    private readonly TextSetter? levelText;

    [Part]
    private readonly SceneObject? boosterLevelRoot;

    [Part]
    private readonly TextSetter? boosterLevelText;

    [Part]
    private readonly SceneObject? boosterMark;

    /// <summary>The card has its special rune, or is lent one.</summary>
    [Part]
    private readonly SceneObject? specialRuneFrame;

    protected override void OnSetup(CardInfo card)
    {
        if (tableFacade.GetTable<TableCard>().GetValue(card.Id, false) is not { } row)
            return;

        var runes = runeManager.GetRunes(card.Id);
        var levels = card.Level.CombineLatest(card.BoosterLevel, static (own, lent) => (Own: own, Lent: lent));
        levels.Subscribe(now => ShowLevel(now.Own, now.Lent)).DisposeOnHide(this);
        isBooster
            .CombineLatest(FindBoosted(runes), static (card, rune) => card || rune)
            .Subscribe(isBoosted => boosterMark.SetActiveIfNotNull(isBoosted))
            .DisposeOnHide(this);
        isBooster
            .CombineLatest(seasonModel.Arena, static (isBoosted, arena) => (isBoosted, arena))
            .Subscribe(now =>
                boosterLevelRoot.SetActiveIfNotNull(now.isBoosted && (now.arena >= row.arena || cardDeckQuery.IsOwnedCard(card.Id)))
            )
            .DisposeOnHide(this);
        card.IsActiveSpecialRune.CombineLatest(card.BoosterSpecialRuneLevel, static (isActive, lent) => isActive || lent > 0)
            .Subscribe(isActive => specialRuneFrame.SetActiveIfNotNull(isActive && runes.Any(IsSpecial)))
            .DisposeOnHide(this);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        isBooster.Dispose();
    }

    /// <summary>Whether any rune of the card has a lent level.</summary>
    private static Observable<bool> FindBoosted(IReadOnlyList<IRuneModel> runes) =>
        runes.Count == 0
            ? Observable.Return(false)
            : Observable
                .CombineLatest(
                    runes.Select(static rune =>
                        rune.Level.CombineLatest(
                            rune.BoosterLevel,
                            (level, lent) => level < lent && rune.RuneDevState == ERuneDevState.Release
                        )
                    )
                )
                .Select(static boosted => boosted.Contains(true));

    private static bool IsSpecial(IRuneModel rune) => rune is { RuneType: ERuneType.Type4, RuneDevState: ERuneDevState.Release };

    private void ShowLevel(int own, int lent)
    {
        isBooster.Value = own < lent;
        levelText.SetActiveIfNotNull(own >= lent);
        boosterLevelText.SetTextFormatIfNotNull("card_level", int.Max(own, lent));
    }
}
