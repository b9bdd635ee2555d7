namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="IUserClanModel"/>
public sealed class UserClanModel : ModelBase, IUserClanModel
{
    /// <summary>The login has sent the clan; this fetches what the server kept for later.</summary>
    private static readonly TimeSpan FirstRequestDelay = TimeSpan.FromSeconds(10);

    private readonly ClanInfo egoClanInfo;

    /// <summary>What tells of the clan: answers all of it, the chat each change.</summary>
    private readonly ApiResponseObject[] records;
    private readonly DirtyByConnection dirty;

    /// <summary>By the frames' clock; none when the next request must not wait.</summary>
    private double? lastRequestEgoClanInfoTime;

    public UserClanModel(
        ServerResponseMap responseMap,
        IChatSocketConnection? chatSocketConnection = null,
        IChatRoomModel? chatRoomModel = null
    )
    {
        var user = responseMap.Get<RMUser>();
        (IsInitialized, ClanId, ClanName, ClanMark, ClanLevel) = (
            user.InitComplete,
            user.ClanId,
            user.ClanName,
            user.ClanMark,
            user.ClanLevel
        );
        IsInClan = ClanId.Select(static id => id > 0).ToReadOnlyReactiveProperty().AddToModel(this);
        egoClanInfo = responseMap.Get<RMClan>().Data;
        records = [responseMap.Get<RMClan>(), responseMap.Get<RMClanMemberList>(), responseMap.Get<RMClanStandbyMemberList>()];
        UserClanMemberInfo = responseMap.Get<RMClanMemberList>().Container;
        ApplyClanId = egoClanInfo
            .ClanId.CombineLatest(ClanId, static (shown, own) => own == 0 ? Math.Max(shown, 0) : 0)
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);
        if (chatRoomModel != null)
            new UserClanMemberOnlineUpdater(this, chatRoomModel).AddToModel(this);
        dirty = new DirtyByConnection(chatSocketConnection).AddToModel(this);
        user.OnInitComplete.Delay(FirstRequestDelay).Subscribe(_ => RequestEgoClanInfo(true).FireAndForget()).AddToModel(this);
    }

    public ReadOnlyReactiveProperty<bool> IsInitialized { get; }

    public ReadOnlyReactiveProperty<bool> IsInClan { get; }

    public ReadOnlyReactiveProperty<int> ClanId { get; }

    public ReadOnlyReactiveProperty<string?> ClanName { get; }

    public ReadOnlyReactiveProperty<int> ClanMark { get; }

    public ReadOnlyReactiveProperty<int> ClanLevel { get; }

    public IReadOnlyReactiveDictionary<int, ClanMemberInfo> UserClanMemberInfo { get; }

    public ReadOnlyReactiveProperty<int> ApplyClanId { get; }

    public async Task<ClanInfoAndMember> GetEgoClanInfo()
    {
        await RequestEgoClanInfo(false);
        return GetCachedEgoClanInfo();
    }

    public ClanInfoAndMember GetCachedEgoClanInfo() => new(egoClanInfo, UserClanMemberInfo);

    public async Task<bool> RequestEgoClanInfo(bool forceRequest)
    {
        var now = Stage.Current.Time.Now;
        if (!this.MayAsk())
            return false;
        if (!forceRequest && (!dirty.IsDirty || now - lastRequestEgoClanInfoTime < ClanUtility.GetEgoClanInfoApiCoolTime))
            return true;

        lastRequestEgoClanInfoTime = now;
        var isOvertaken = false;
        using (Observable.Merge(records.Select(static record => record.OnSyncComplete.Skip(1))).Subscribe(_ => isOvertaken = true))
            if (!await new RequestGetEgoClanInfo().InBackground().RequestDone())
            {
                lastRequestEgoClanInfoTime = null;
                return false;
            }

        if (isOvertaken)
            return await RequestEgoClanInfo(true); // the answer was older than what the chat told meanwhile, and has undone it

        dirty.TryToClearDirty();
        return true;
    }

    public Task<bool> RequestJoin(int clanId, string message) => new RequestClanRequestJoin(clanId, message).RequestDone();

    public Task<bool> RequestLeave() => new RequestClanLeave().RequestDone();

    public Task<bool> RequestCreate(string clanName, int clanMark, int joinMethod, int joinLimit, string clanBanner, string country) =>
        new RequestCreateNewClan(clanName, clanMark, (EClanJoinMethod)joinMethod, joinLimit, clanBanner).RequestDone();
}
