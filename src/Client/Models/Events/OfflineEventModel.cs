namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>What happened to the player behind their back.</summary>
public interface IOfflineEventModel
{
    /// <summary>Happens now; the player can be told.</summary>
    Observable<RMOfflineEvent.Event> OnRaiseEvent { get; }

    /// <summary>What the player is still to be told, the oldest first.</summary>
    IReadOnlyList<RMOfflineEvent.Event> StackedEvent { get; }

    /// <summary>The player has been told of all.</summary>
    void Flush();

    /// <summary>Whether everything is kept for later. It begins so.</summary>
    bool StackOnlyMode { set; }
}

/// <inheritdoc cref="IOfflineEventModel"/>
public sealed class OfflineEventModel : ModelBase, IOfflineEventModel
{
    private readonly RMOfflineEvent record;
    private readonly IUserStateModel userStateModel;
    private readonly Subject<RMOfflineEvent.Event> onRaiseEvent = new();
    private readonly List<RMOfflineEvent.Event> stackedEvent = [];

    public OfflineEventModel(ServerResponseMap responseMap, IUserStateModel userStateModel)
    {
        (record, this.userStateModel) = (responseMap.Get<RMOfflineEvent>(), userStateModel);
        Take();
        record.OnSyncComplete.Subscribe(_ => Take()).AddToModel(this);
        onRaiseEvent.AddToModel(this);
    }

    public Observable<RMOfflineEvent.Event> OnRaiseEvent => onRaiseEvent;

    public IReadOnlyList<RMOfflineEvent.Event> StackedEvent => stackedEvent;

    public bool StackOnlyMode { private get; set; } = true;

    public void Flush() => stackedEvent.Clear();

    /// <summary>Empties the record, so that nothing is told twice. Battles aren't disturbed.</summary>
    private void Take()
    {
        RMOfflineEvent.Event[] events = [.. record];
        record.Flush();
        if (StackOnlyMode || userStateModel.UserState.CurrentValue == UserReportedState.InGame)
        {
            stackedEvent.AddRange(events);
            return;
        }

        foreach (var offlineEvent in events)
            onRaiseEvent.OnNext(offlineEvent);
    }
}
