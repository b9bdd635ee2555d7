namespace Vorn.Tiel.Model;

using R3;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

/// <summary>The days of a season on which battles bring more than usual.</summary>
public interface IEventBurstModel
{
    /// <summary>None on other days.</summary>
    ReadOnlyReactiveProperty<tc_event_burst?> CurrentEventBurstTable { get; }

    ReadOnlyReactiveProperty<int> LeftTimeSec { get; }

    /// <summary>How often the player has had the bonus. Afterwards it keeps that of the last one.</summary>
    ReadOnlyReactiveProperty<int> Count { get; }
}

/// <inheritdoc cref="IEventBurstModel"/>
public sealed class EventBurstModel : ModelBase, IEventBurstModel
{
    private readonly TableEventBurst table;
    private readonly RMSeasonCounter counter;
    private readonly ReactiveProperty<tc_event_burst?> curTcEventBurst = new();
    private readonly ReactiveProperty<int> leftTimeSec = new();
    private readonly ReactiveProperty<int> count = new();
    private readonly SerialDisposable onSubscribeCountDisposable = new();
    private int boundEventId;

    public EventBurstModel(TableFacade tableFacade, ServerResponseMap responseMap, ISeasonModel seasonModel, ITimeModel timeModel)
    {
        (table, counter) = (tableFacade.GetTable<TableEventBurst>(), responseMap.Get<RMSeasonCounter>());
        onSubscribeCountDisposable.AddToModel(this);
        timeModel
            .CurServerTimeStampObservable.CombineLatest(seasonModel.GetSpan(), static (now, season) => (now, season))
            .Where(static moment => moment.season.Season > 0)
            .Subscribe(moment => Update(moment.now, moment.season))
            .AddToModel(this);
    }

    public ReadOnlyReactiveProperty<tc_event_burst?> CurrentEventBurstTable => curTcEventBurst;

    public ReadOnlyReactiveProperty<int> LeftTimeSec => leftTimeSec;

    public ReadOnlyReactiveProperty<int> Count => count;

    /// <summary>Lets <see cref="Count"/> follow an event; 0 leaves it as it is.</summary>
    public void BindCount(int eventId)
    {
        if (boundEventId == eventId)
            return;

        boundEventId = eventId;
        onSubscribeCountDisposable.Disposable = null;
        if (eventId == 0)
            return;

        var key = $"event_burst:{eventId}";
        Read(counter.GetValue(key));
        onSubscribeCountDisposable.Disposable = counter
            .Container.OnAdd.Select(static added => (added.Key, added.Value))
            .Merge(counter.Container.OnReplace.Select(static replaced => (replaced.Key, Value: replaced.NewValue)))
            .Where(changed => changed.Key == key)
            .Subscribe(changed => Read(changed.Value));
    }

    private void Read(JsonData? value)
    {
        if (value is { IsInt: true })
            count.Value = value.GetInt();
    }

    private void Update(int now, SeasonSpan season)
    {
        var burst = table.FindCurrent(season, now);
        BindCount(burst?.index ?? 0);
        leftTimeSec.Value = burst is null ? 0 : season.GetWindow(burst).End - now;
        curTcEventBurst.Value = burst;
    }
}
