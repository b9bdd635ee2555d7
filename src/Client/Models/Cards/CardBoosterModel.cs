namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

/// <inheritdoc cref="ICardBoosterModel"/>
public sealed class CardBoosterModel : ModelBase, ICardBoosterModel
{
    private readonly TableFacade tableFacade;
    private readonly ISeasonModel seasonModel;
    private readonly ITimeModel timeModel;
    private readonly ReactiveProperty<tc_card_booster_season?> current = new(null);
    private readonly ReactiveProperty<bool> available = new();
    private readonly ReactiveProperty<int> beginTime = new();
    private readonly ReactiveProperty<int> endTime = new();
    private readonly ReactiveProperty<int> leftTime = new();
    private readonly ReactiveProperty<CardInfo?>[] places = [new(null), new(null), new(null), new(null)];
    private readonly SerialDisposable season = new();

    public CardBoosterModel(TableFacade tableFacade, IPresetModel presetModel, ISeasonModel seasonModel, ITimeModel timeModel)
    {
        (this.tableFacade, this.seasonModel, this.timeModel) = (tableFacade, seasonModel, timeModel);
        season.AddToModel(this);
        tableFacade.OnLoadComplete().Subscribe(_ => CheatStartCardBooster()).AddToModel(this);
        presetModel
            .IsInitialized.Where(static isInitialized => isInitialized)
            .Take(1)
            .SelectMany(_ => current)
            .Subscribe(row => Lend(row, presetModel))
            .AddToModel(this);
    }

    public ReadOnlyReactiveProperty<bool> Available => available;

    public ReadOnlyReactiveProperty<int> BeginTime => beginTime;

    public ReadOnlyReactiveProperty<int> EndTime => endTime;

    public ReadOnlyReactiveProperty<int> LeftTime => leftTime;

    public ReadOnlyReactiveProperty<CardInfo?> BoosterCardInfo1 => places[0];

    public ReadOnlyReactiveProperty<CardInfo?> BoosterCardInfo2 => places[1];

    public ReadOnlyReactiveProperty<CardInfo?> BoosterCardInfo3 => places[2];

    public ReadOnlyReactiveProperty<CardInfo?> BoosterCardInfo4 => places[3];

    private IEnumerable<CardInfo> Boosted => places.Select(static place => place.Value).OfType<CardInfo>();

    public bool Contains(IEnumerable<CardInfo> cards) =>
        available.Value && cards.Any(card => Boosted.Any(boosted => boosted.Id == card.Id));

    public bool AllInDeck(IEnumerable<CardInfo> deck) =>
        available.Value && deck.Select(static card => card.Id).ToHashSet().IsSupersetOf(Boosted.Select(static card => card.Id));

    /// <summary>Takes the boosters back, whatever the calendar says.</summary>
    public void CheatStopCardBooster()
    {
        season.Disposable = null;
        Show(null, 0, 0, 0);
    }

    /// <summary>Goes by the calendar again.</summary>
    public void CheatStartCardBooster() =>
        season.Disposable = seasonModel
            .GetSpan()
            .CombineLatest(timeModel.CurServerTimeStampObservable, static (season, now) => (season, now))
            .Subscribe(moment => Evaluate(moment.season, moment.now));

    private void Evaluate(SeasonSpan season, int now)
    {
        var row = tableFacade.GetTable<TableCardBoosterSeason>().FindCurrent(season, now);
        var window = row is null ? default : season.GetWindow(row);
        Show(row, window.Begin, window.End, row is null ? 0 : window.End - now);
    }

    private void Show(tc_card_booster_season? row, int begin, int end, int left)
    {
        current.Value = row;
        available.Value = row != null;
        (beginTime.Value, endTime.Value, leftTime.Value) = (begin, end, left);
    }

    /// <summary>Cards that had levels lent give them back first: they may be among the next ones.</summary>
    private void Lend(tc_card_booster_season? row, IPresetModel presetModel)
    {
        foreach (var card in Boosted)
            card.SetBooster(0, 0, 0);
        if (row is null)
            return;

        int[] ids = [row.id_card_1, row.id_card_2, row.id_card_3, row.id_card_4];
        for (var i = 0; i < ids.Length; i++)
            places[i].Value = ids[i] > 0 ? presetModel.GetCardInfo(ids[i]) : null;
        foreach (var card in Boosted)
            card.SetBooster(row.card_lv, row.rune_lv, row.srune_lv);
    }
}
