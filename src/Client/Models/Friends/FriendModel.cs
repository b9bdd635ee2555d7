namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Table;

/// <inheritdoc cref="IFriendModel"/>
public sealed partial class FriendModel : ModelBase, IFriendModel
{
    private readonly RMFriendList friends;
    private readonly IUserInfo userInfo;
    private readonly IFriendFavoriteModel friendFavoriteModel;
    private readonly IdCollectionSererCache newlyInviteUserIds;
    private readonly IdCollectionSererCache readInviteUserIds;
    private readonly IdCollectionSererCache newlyFriendUserIds;
    private readonly IdCollectionSererCache readFriendUserIds;
    private readonly Subject<IFriendDataModel> onFriendAdded = new();
    private readonly Subject<IFriendDataModel> onInviteAdded = new();
    private readonly Subject<int> onFriendRemoved = new();
    private readonly Subject<int> onInviteRemoved = new();
    private readonly Subject<Unit> onResetFriends = new();
    private readonly ReactiveProperty<int> friendCount = new();
    private int maxFriendCount;

    /// <summary>While the chat is there, it tells of all changes.</summary>
    private bool isConnected;

    public FriendModel(
        TableFacade tableFacade,
        ServerResponseMap responseMap,
        ServerCacheModel serverCacheModel,
        IUserInfo userInfo,
        ISeasonModel seasonModel,
        IOfflineEventModel offlineEventModel,
        IChatSocketConnection chatSocketConnection,
        IFriendFavoriteModel friendFavoriteModel
    )
    {
        (friends, this.userInfo, this.friendFavoriteModel) = (responseMap.Get<RMFriendList>(), userInfo, friendFavoriteModel);
        (newlyInviteUserIds, readInviteUserIds) = (serverCacheModel.NewlyInviteUserIds, serverCacheModel.ReadInviteUserIds);
        (newlyFriendUserIds, readFriendUserIds) = (serverCacheModel.NewlyFriendUserIds, serverCacheModel.ReadFriendUserIds);
        tableFacade
            .GetTable<TableCommon>()
            .OnInitComplete()
            .Subscribe(common => maxFriendCount = common.GetIntValueOrDefault("friend_list_max", 0))
            .AddToModel(this);
        friends.OnInitComplete.Subscribe(_ => Initialize()).AddToModel(this);
        foreach (var missed in offlineEventModel.StackedEvent)
            Take(missed);
        offlineEventModel.OnRaiseEvent.Subscribe(Take).AddToModel(this);
        seasonModel
            .BandId.CombineLatest(responseMap.Get<RMUser>().InitComplete, static (bandId, isKnown) => bandId > 0 && isKnown)
            .Where(static isReady => isReady)
            .SelectMany(static _ => Observable.Timer(TimeSpan.FromSeconds(Random.Shared.Next(5, 60))))
            .Subscribe(_ => RequestFriendInfo().FireAndForget())
            .AddToModel(this);
        chatSocketConnection.Connected.Subscribe(OnConnectionChanged).AddToModel(this);
    }

    public IReadOnlyReactiveList<int> NewInviteUserIds => newlyInviteUserIds.IdList;

    public IReadOnlyReactiveList<int> NewFriendUserIds => newlyFriendUserIds.IdList;

    public ReadOnlyReactiveProperty<int> FriendCount => friendCount;

    private IEnumerable<IFriendDataModel> Friends => friends.Where(static friend => Is(friend, EFriendInviteState.Friend));

    public Observable<IFriendDataModel> OnFriendAdded() => onFriendAdded;

    public Observable<IFriendDataModel> OnInviteAdded() => onInviteAdded;

    public Observable<int> OnFriendRemoved() => onFriendRemoved;

    public Observable<int> OnInviteRemoved() => onInviteRemoved;

    public Observable<Unit> OnResetFriends() => onResetFriends;

    public IFriendDataModel? GetFriend(int userId) => friends.Container.TryGetValue(userId, out var friend) ? friend : null;

    public Task<IEnumerable<IFriendDataModel>> GetInvitations() =>
        Task.FromResult<IEnumerable<IFriendDataModel>>(friends.Where(static friend => Is(friend, EFriendInviteState.InviteFrom)));

    public int GetFriendCount() => Friends.Count();

    public bool CanInvite() => friendCount.Value < maxFriendCount;

    public bool IsFriend(int userId) => Is(GetFriend(userId), EFriendInviteState.Friend);

    /// <summary>Never: nobody tells the tags of friends.</summary>
    public bool IsFriend(string tag) => false;

    public bool IsUserThatInviteToMe(int userId) => Is(GetFriend(userId), EFriendInviteState.InviteFrom);

    /// <inheritdoc cref="IsFriend(string)"/>
    public bool IsUserThatInviteToMe(string tag) => false;

    public EFriendConnectState GetFriendConnectionState(int userId) =>
        GetFriend(userId)?.ConnectState.CurrentValue ?? EFriendConnectState.Disconnected;

    public void ReadInvite()
    {
        readInviteUserIds.AddIds(newlyInviteUserIds.IdList);
        newlyInviteUserIds.ClearIds();
    }

    public void ReadNewFriend()
    {
        readFriendUserIds.AddIds(newlyFriendUserIds.IdList);
        newlyFriendUserIds.ClearIds();
    }

    public void ReadNewFriend(int userId)
    {
        newlyFriendUserIds.RemoveId(userId);
        readFriendUserIds.AddId(userId);
    }

    protected override void OnDispose() =>
        Disposable.Combine(onFriendAdded, onInviteAdded, onFriendRemoved, onInviteRemoved, onResetFriends, friendCount).Dispose();

    private static bool Is(IFriendDataModel? friend, EFriendInviteState state) => friend?.InviteState.CurrentValue == state;

    private void OnConnectionChanged(bool connected)
    {
        if (connected && friends.InitComplete.CurrentValue)
            RequestFriendInfo().FireAndForget();
        isConnected = connected;
    }

    private void Take(RMOfflineEvent.Event offlineEvent)
    {
        if (offlineEvent.Type == EOfflineEvent.FriendAcceptInvite)
            newlyFriendUserIds.AddId(offlineEvent.Data.UserId);
        else if (offlineEvent.Type == EOfflineEvent.FriendInvite)
            newlyInviteUserIds.AddId(offlineEvent.Data.UserId);
    }

    private void Initialize()
    {
        friendCount.Value = GetFriendCount();
        foreach (var invitation in friends.Where(static friend => !Is(friend, EFriendInviteState.Friend)))
            WatchInvitation(invitation);

        int[] unknown = [.. newlyFriendUserIds.IdList.Union(newlyInviteUserIds.IdList).Where(id => GetFriend(id) is null)];
        newlyFriendUserIds.RemoveIds(unknown.Intersect(newlyFriendUserIds.IdList));
        newlyInviteUserIds.RemoveIds(unknown.Intersect(newlyInviteUserIds.IdList));
        readFriendUserIds.RemoveIds(readFriendUserIds.IdList.Where(id => !IsFriend(id)));

        friends.Container.OnAdd.Subscribe(added => Add(added.Value)).AddToModel(this);
        friends.Container.OnRemove.Subscribe(removed => Remove(removed.Value)).AddToModel(this);
        friends
            .Container.OnReset.Subscribe(_ =>
            {
                friendCount.Value = GetFriendCount();
                onResetFriends.OnNext(Unit.Default);
            })
            .AddToModel(this);
    }

    private void Add(IFriendDataModel friend)
    {
        if (!Is(friend, EFriendInviteState.Friend))
            WatchInvitation(friend);
        if (Is(friend, EFriendInviteState.InviteFrom))
        {
            onInviteAdded.OnNext(friend);
            if (!readInviteUserIds.IdList.Contains(friend.UserId))
                newlyInviteUserIds.AddId(friend.UserId);
        }
        else if (Is(friend, EFriendInviteState.Friend))
        {
            friendCount.Value = GetFriendCount();
            onFriendAdded.OnNext(friend);
            if (!readFriendUserIds.IdList.Contains(friend.UserId))
                newlyFriendUserIds.AddId(friend.UserId);
        }
    }

    /// <summary>An invitation, whoever has sent it, becomes a friendship in its place.</summary>
    private void WatchInvitation(IFriendDataModel friend) =>
        friend
            .InviteState.Where(static state => state == EFriendInviteState.Friend)
            .Subscribe(_ =>
            {
                friendCount.Value = GetFriendCount();
                onFriendAdded.OnNext(friend);
                onInviteRemoved.OnNext(friend.UserId);
                newlyFriendUserIds.AddId(friend.UserId);
                readInviteUserIds.RemoveId(friend.UserId);
            })
            .AddToModel(this);

    private void Remove(IFriendDataModel friend)
    {
        if (Is(friend, EFriendInviteState.InviteFrom))
        {
            onInviteRemoved.OnNext(friend.UserId);
            newlyInviteUserIds.RemoveId(friend.UserId);
            readInviteUserIds.RemoveId(friend.UserId);
        }
        else if (Is(friend, EFriendInviteState.Friend))
        {
            friendCount.Value = GetFriendCount();
            onFriendRemoved.OnNext(friend.UserId);
            newlyFriendUserIds.RemoveId(friend.UserId);
            readFriendUserIds.RemoveId(friend.UserId);
        }
    }
}
