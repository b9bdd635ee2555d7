namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Texts;

/// <summary>Makes models of the decks that challenges are played with. Whoever asks for one owns it.</summary>
public sealed class ChallengeDeckSettingPresenterModelFactory(TableFacade tableFacade, IPresetModel presetModel, ISeasonModel seasonModel)
    : ModelBase
{
    public ICardSettingPresenterModel Create(ChallengeInfo info) =>
        new ChallengeDeckSettingPresenterModel(tableFacade, presetModel, seasonModel, info);
}

/// <summary>The deck that a challenge is played with. It has no cards when the player's own deck will do.</summary>
public sealed class ChallengeDeckSettingPresenterModel : ModelBase, ICardSettingPresenterModel, IMasteryPresenterModel
{
    private readonly TableFacade tableFacade;
    private readonly IPresetModel presetModel;
    private readonly ChallengeInfo info;
    private readonly ChallengeUtility.DeckSettingProperty? property;

    public ChallengeDeckSettingPresenterModel(
        TableFacade tableFacade,
        IPresetModel presetModel,
        ISeasonModel seasonModel,
        ChallengeInfo info
    )
    {
        (this.tableFacade, this.presetModel, this.info) = (tableFacade, presetModel, info);
        property = ChallengeUtility.GetDeckSettingProperty(info, tableFacade);
        OnResult.AddToModel(this);
        MaxMasteryPoint = new ReactiveProperty<int>(property is null ? 0 : info.TcChallenge.mastery_pt_cap);
        if (property is null)
            return;

        AllCards = [.. GetCards(property, seasonModel.SeasonId.CurrentValue)];
        ImmutableCardIds = property.ImmutableCardIds;
        if (presetModel.GetCardIdPreset(property.PresetId) is { } deck)
            (SelectTowerId, SelectUnitIds) = (Keep(deck.TowerCardId), [.. deck.UnitCardIds.Select(Keep)]);
        MasteryAccessor = presetModel.GetMasteryAccessor(property.PresetId);
        TitleSetter = TextSetter.FromSid(info.TcChallenge.sid_name);
        DescSetter = TextSetter.FromSid("challenge_deck_lock_card_info");
        OnResult
            .Where(static result => result.Result == ECardSettingResult.Select)
            .Subscribe(result =>
            {
                presetModel.RequestChangeTowerAndUnits(property.PresetId, result.SelectTowerCardId, result.SelectUnitCardIds);
                RequestSync();
            })
            .AddToModel(this);

        // a deck from earlier days may have cards that the challenge keeps out now
        int Keep(int id) => property.ImmutableCardIds.Contains(id) && !property.LockCardIds.Contains(id) ? 0 : id;
    }

    public TextSetter.Setter? TitleSetter { get; }

    public TextSetter.Setter? DescSetter { get; }

    public TextSetter.Setter? TooltipSetter => null;

    public TextSetter.Setter? ConfirmTextSetter => null;

    public bool Cancelable => false;

    public bool EnableAutoSetting => true;

    public bool EnableModifyDefaultLevel => false;

    public bool EnableModifyNormalRuneLevel => false;

    public bool EnableModifySpecialRuneLevel => false;

    public ReadOnlyReactiveProperty<int>? DefaultLevel => null;

    public int NormalRuneLevel => 0;

    public int SpecialRuneLevel => 0;

    public IReadOnlyList<CardInfo> AllCards { get; } = [];

    public int SelectTowerId { get; }

    public IEnumerable<int> SelectUnitIds { get; } = [];

    public IEnumerable<int> ImmutableCardIds { get; } = [];

    public Subject<CardSettingResult> OnResult { get; } = new();

    public IMasteryPresenterModel MasteryPresenterModel => this;

    public ReadOnlyReactiveProperty<int>? UserExp => null;

    public ReadOnlyReactiveProperty<int> MaxMasteryPoint { get; }

    public IMasteryAccessor? MasteryAccessor { get; }

    public bool IgnoreTutorial => true;

    public bool ShowOnlyUntilMaxPointLine => true;

    public void RequestModifyDefaultLevel(int level) => throw LevelsAreFixed();

    public void RequestModifyNormalRuneLevel(int level) => throw LevelsAreFixed();

    public void RequestModifySpecialRuneLevel(int level) => throw LevelsAreFixed();

    public void RequestSync() => presetModel.RequestSync().FireAndForget();

    public IEnumerable<IRuneModel> GetRunes(CardInfo cardInfo)
    {
        var isLent = property?.LockCardIds.Contains(cardInfo.Id) == true;
        return tableFacade
            .GetTable<TableRune>()
            .Where(row => row.id_card == cardInfo.Id)
            .Select(row => new ChallengeRuneModel(cardInfo.Level.Value, row, info.TcChallenge.GetRuneLevel(row, isLent), tableFacade));
    }

    private static NotSupportedException LevelsAreFixed() => new("A challenge sets the levels itself.");

    /// <summary>Banned cards are shown, too. What the challenge lends needs not be out yet.</summary>
    private IEnumerable<CardInfo> GetCards(ChallengeUtility.DeckSettingProperty property, int season) =>
        from card in tableFacade.GetTable<TableCard>()
        where
            property.LockCardIds.Contains(card.id_card)
            || card.IsVisibleOnDeck() && card.GetReleaseState(season) == global::TableExtension.ECardReleaseState.Released
        select new CardInfo(
            card.id_card,
            ChallengeUtility.RefineCardLevel(tableFacade, info.TcChallenge, property, card.id_card),
            1,
            ChallengeUtility.RefineIsActiveSpecialRune(tableFacade, info.TcChallenge, property, card.id_card)
        );
}
