namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;

public enum EProfileState
{
    NotLoaded = 0,
    FirstLoading = 1,

    /// <summary>An old one is there meanwhile.</summary>
    UpdateLoading = 2,
    Loaded = 3,
}

/// <summary>A player who was invited, and the rewards that their way up brings.</summary>
public interface IInviteEntryInfo
{
    int UserId { get; }

    /// <summary>The band that they have reached.</summary>
    ReadOnlyReactiveProperty<int> BandId { get; }

    /// <summary>The lowest band first.</summary>
    IReadOnlyList<InviteEntryRewardInfo> RewardInfos { get; }

    ReadOnlyReactiveProperty<bool> AllReceived { get; }

    ReadOnlyReactiveProperty<int> ReceivableRewardCount { get; }

    ReadOnlyReactiveProperty<EProfileState> ProfileState { get; }

    bool IsExpiredProfile { get; }

    /// <summary>None before it was loaded.</summary>
    SimpleProfile? SimpleProfile { get; }
}

/// <inheritdoc cref="IInviteEntryInfo"/>
public sealed class InviteEntryInfo : ModelBase, IInviteEntryInfo
{
    private const int ProfileExpireTime = 60;

    private readonly ReactiveProperty<int> entryBandId = new();
    private readonly ReactiveProperty<int> rewardBandId = new();
    private readonly ReactiveProperty<bool> allReceived = new();
    private readonly ReactiveProperty<int> receivableRewardCount = new();
    private readonly ReactiveProperty<EProfileState> profileState = new();
    private readonly SerialDisposable bound = new();
    private int lastUpdateProfileTime;

    public InviteEntryInfo(RMInviteEntry entry, TableInvEntryReward rewards)
    {
        UserId = entry.EntryUserId;
        RewardInfos =
        [
            .. rewards
                .Where(static row => row.host_id_item > 0)
                .OrderBy(static row => row.id_band)
                .Select(row => new InviteEntryRewardInfo(row).AddToModel(this)),
        ];
        bound.AddToModel(this);
        Bind(entry);
    }

    public int UserId { get; }

    public ReadOnlyReactiveProperty<int> BandId => entryBandId;

    /// <summary>The highest band whose reward was taken.</summary>
    public ReadOnlyReactiveProperty<int> RewardBandId => rewardBandId;

    public IReadOnlyList<InviteEntryRewardInfo> RewardInfos { get; }

    public ReadOnlyReactiveProperty<bool> AllReceived => allReceived;

    public ReadOnlyReactiveProperty<int> ReceivableRewardCount => receivableRewardCount;

    public ReadOnlyReactiveProperty<EProfileState> ProfileState => profileState;

    public bool IsExpiredProfile => ApiServerTime.GetServerUnixTimestamp() - lastUpdateProfileTime > ProfileExpireTime;

    public SimpleProfile? SimpleProfile { get; private set; }

    /// <summary>Follows another record of the same player.</summary>
    public void Bind(RMInviteEntry entry) =>
        bound.Disposable = entry
            .RewardBandId.CombineLatest(entry.EntryBandId, static (received, reached) => (received, reached))
            .Subscribe(band => Refresh(band.received, band.reached));

    public void SetLoadingProfile(EProfileState state) => profileState.Value = state;

    public void UpdateProfile(SimpleProfile profile)
    {
        SimpleProfile = profile;
        lastUpdateProfileTime = ApiServerTime.GetServerUnixTimestamp();
        profileState.Value = EProfileState.Loaded;
    }

    private void Refresh(int received, int reached)
    {
        receivableRewardCount.Value = InviteRewardInfo.Refresh(RewardInfos, received, reached);
        allReceived.Value = RewardInfos.All(static reward => reward.ReceiveState.CurrentValue == EReceiveState.Received);
        (entryBandId.Value, rewardBandId.Value) = (reached, received);
    }
}
