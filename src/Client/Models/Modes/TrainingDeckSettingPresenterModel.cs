namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Texts;

/// <summary>The deck that the player trains with: all cards there are, at a level of their choice. It is remembered.</summary>
public sealed class TrainingDeckSettingPresenterModel : ModelBase, ICardSettingPresenterModel, IMasteryPresenterModel
{
    private const int InitDefaultLevel = 9;
    private const int TrainingMasteryPoint = 16;

    private readonly TableFacade tableFacade;
    private readonly Subject<CardSettingResult> onCardSettingResult = new();
    private readonly ReactiveProperty<int> defaultLevel;

    public TrainingDeckSettingPresenterModel(TableFacade tableFacade, TrainingDeckServerCacheData cache, ISeasonModel seasonModel)
    {
        this.tableFacade = tableFacade;
        defaultLevel = new ReactiveProperty<int>(cache.DefaultLevel > 0 ? cache.DefaultLevel : InitDefaultLevel);
        (NormalRuneLevel, SpecialRuneLevel) = (cache.NormalRuneLevel, cache.SpecialRuneLevel);
        (SelectTowerId, SelectUnitIds) = (cache.TowerId, [.. cache.UnitIds]);
        var season = seasonModel.SeasonId.CurrentValue;
        AllCards =
        [
            .. tableFacade
                .GetTable<TableCard>()
                .Where(card => card.IsVisibleOnDeck() && card.GetReleaseState(season) == global::TableExtension.ECardReleaseState.Released)
                .Select(card => new CardInfo(card.id_card, defaultLevel.Value, 0, false)),
        ];
        RequestModifyDefaultLevel(defaultLevel.Value);

        MasteryAccessor = new PresetModel.MasteryInfo(tableFacade, new DirtyFlag());
        MasteryAccessor.SetMasteries(cache.Masteries, TrainingMasteryPoint);
        onCardSettingResult
            .Subscribe(result =>
                cache.Set(
                    result.SelectTowerCardId,
                    result.SelectUnitCardIds,
                    defaultLevel.Value,
                    NormalRuneLevel,
                    SpecialRuneLevel,
                    MasteryAccessor.GetMasteries().Select(static mastery => (mastery.Id, mastery.Point.CurrentValue))
                )
            )
            .AddToModel(this);
    }

    public TextSetter.Setter TitleSetter { get; } = TextSetter.FromSid("training_mode_title");

    public TextSetter.Setter DescSetter { get; } = TextSetter.FromSid("training_mode_info");

    public TextSetter.Setter TooltipSetter { get; } = TextSetter.FromSid("training_mode_tooltip");

    public TextSetter.Setter ConfirmTextSetter { get; } = TextSetter.FromSid("training_start_btn");

    public bool Cancelable => true;

    public bool EnableAutoSetting => false;

    public bool EnableModifyDefaultLevel => true;

    public bool EnableModifyNormalRuneLevel => true;

    public bool EnableModifySpecialRuneLevel => true;

    public ReadOnlyReactiveProperty<int> DefaultLevel => defaultLevel;

    public int NormalRuneLevel { get; private set; }

    public int SpecialRuneLevel { get; private set; }

    public IReadOnlyList<CardInfo> AllCards { get; }

    public int SelectTowerId { get; }

    public IEnumerable<int> SelectUnitIds { get; }

    public IEnumerable<int> ImmutableCardIds => [];

    public Subject<CardSettingResult> OnResult => onCardSettingResult;

    public IMasteryPresenterModel MasteryPresenterModel => this;

    public ReadOnlyReactiveProperty<int>? UserExp => null;

    public ReadOnlyReactiveProperty<int> MaxMasteryPoint { get; } = new ReactiveProperty<int>(TrainingMasteryPoint);

    public IMasteryAccessor MasteryAccessor { get; }

    public bool IgnoreTutorial => true;

    public bool ShowOnlyUntilMaxPointLine => true;

    /// <summary>Cards don't go below the level at which their grade begins.</summary>
    public void RequestModifyDefaultLevel(int level)
    {
        defaultLevel.Value = level;
        foreach (var card in AllCards)
            card.Level.Value = Math.Max(
                level,
                tableFacade.GetTable<TableCardLv>().GetCardBaseLevel((int)tableFacade.GetCardGrade(card.Id))
            );
        RefreshSpecialRunes();
    }

    public void RequestModifyNormalRuneLevel(int level) => NormalRuneLevel = level;

    public void RequestModifySpecialRuneLevel(int level)
    {
        SpecialRuneLevel = level;
        RefreshSpecialRunes();
    }

    public IEnumerable<IRuneModel> GetRunes(CardInfo cardInfo) =>
        InfoRuneModel.GetRunesFake(cardInfo.Id, cardInfo.Level.Value, tableFacade, NormalRuneLevel, SpecialRuneLevel);

    /// <summary>The deck is remembered when the player has chosen.</summary>
    public void RequestSync() { }

    protected override void OnDispose() => onCardSettingResult.Dispose();

    private void RefreshSpecialRunes()
    {
        var cards = tableFacade
            .GetTable<TableRune>()
            .Where(static row => row.GetRuneType() == ERuneType.Type4)
            .Select(static row => row.id_card)
            .ToHashSet();
        foreach (var card in AllCards)
            card.IsActiveSpecialRune.Value = SpecialRuneLevel > 0 && cards.Contains(card.Id);
    }
}
