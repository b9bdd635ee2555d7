namespace Vorn.Tiel.Model;

using System.Globalization;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Table;

/// <summary>How old the last news must be to ask again.</summary>
public enum EUpdateFriendOnlineStateCoolTime
{
    Immediate = 0,
    Short = 1,
    Long = 2,
}

/// <summary>Asks where the player's friends are.</summary>
public interface IFriendOnlineStateUpdater
{
    /// <returns>Whether there are news.</returns>
    Task<bool> UpdateAllOnlineState(EUpdateFriendOnlineStateCoolTime coolTimeType);

    /// <inheritdoc cref="UpdateAllOnlineState"/>
    Task<bool> UpdateOnlineState(int userId);

    /// <summary>Whether the player may ask again.</summary>
    ReadOnlyReactiveProperty<bool> IsEnableRefreshForOften { get; }
}

/// <inheritdoc cref="IFriendOnlineStateUpdater"/>
public sealed class FriendOnlineModel : ModelBase, IFriendOnlineStateUpdater
{
    private readonly RMFriendList friends;
    private readonly ITimeModel timeModel;
    private readonly ReactiveProperty<int> lastUpdateTime = new();
    private int coolTimeForShort = 30;
    private int coolTimeForLong = 600;

    public FriendOnlineModel(TableFacade tableFacade, ServerResponseMap responseMap, ITimeModel timeModel)
    {
        (friends, this.timeModel) = (responseMap.Get<RMFriendList>(), timeModel);
        tableFacade
            .GetTable<TableCommon>()
            .OnInitComplete()
            .Subscribe(common =>
            {
                coolTimeForShort = common.GetIntValueOrDefault("friend_list_refresh_cooltime_short", coolTimeForShort);
                coolTimeForLong = common.GetIntValueOrDefault("friend_list_refresh_cooltime_long", coolTimeForLong);
            })
            .AddToModel(this);

        // The list itself says where they are.
        friends.OnSyncComplete.Subscribe(_ => lastUpdateTime.Value = timeModel.GetServerUnixTimestamp()).AddToModel(this);
        IsEnableRefreshForOften = lastUpdateTime
            .CombineLatest(timeModel.CurServerTimeStampObservable, (last, now) => now - last > coolTimeForShort)
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);
    }

    public ReadOnlyReactiveProperty<bool> IsEnableRefreshForOften { get; }

    public async Task<bool> UpdateAllOnlineState(EUpdateFriendOnlineStateCoolTime coolTimeType)
    {
        var age = timeModel.GetServerUnixTimestamp() - lastUpdateTime.Value;
        var isDue = coolTimeType switch
        {
            EUpdateFriendOnlineStateCoolTime.Short => age > coolTimeForShort,
            EUpdateFriendOnlineStateCoolTime.Long => age > coolTimeForLong,
            _ => true,
        };
        int[] userIds = [.. friends.Container.Keys];
        if (!isDue || userIds.Length == 0)
            return false;

        var request = new RequestUserGetOnlineStatus(userIds);
        if (coolTimeType == EUpdateFriendOnlineStateCoolTime.Long)
            request.InBackground(); // the player only looks at the list
        if (!await request.RequestDone())
            return false;

        lastUpdateTime.Value = timeModel.GetServerUnixTimestamp();
        return SyncOnlineState(request.ExtraData);
    }

    public async Task<bool> UpdateOnlineState(int userId)
    {
        var request = new RequestUserGetOnlineStatus(userId).InBackground();
        return await request.RequestDone() && SyncOnlineState(request.ExtraData);
    }

    private bool SyncOnlineState(JsonData? extraData)
    {
        if (extraData?.GetValue("user_online_info") is not { } states)
            return false;

        if (!states.IsObject)
            return true;

        foreach (var (name, state) in states.Members)
            if (
                int.TryParse(name, CultureInfo.InvariantCulture, out var userId)
                && state != null
                && friends.Container.TryGetValue(userId, out var friend)
            )
                friend.UpdateOnlineInfo(state);
        return true;
    }
}
