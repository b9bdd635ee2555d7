namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

/// <inheritdoc cref="IInviteEntryModel"/>
public sealed class InviteEntryModel : ModelBase, IInviteEntryModel
{
    private readonly RMInviteEntryList entries;
    private readonly ReactiveList<IInviteEntryInfo> entryInfos = [];
    private readonly ReactiveProperty<int> receivableInviteCountRewardCount = new();
    private readonly ReactiveProperty<int> receivableAllRewardCount = new();
    private InviteCountRewardInfo[] countRewardInfos = [];

    public InviteEntryModel(TableFacade tableFacade, ITimeModel timeModel, ServerResponseMap responseMap)
    {
        entries = responseMap.Get<RMInviteEntryList>();
        RewardEntryCount = responseMap.Get<RMUser>().RewardEntryCount;
        InviteEntryCount = entries.Container.ObserveCount(true).ToReadOnlyReactiveProperty().AddToModel(this);
        InviteDailyRewardInfo = new InviteDailyRewardInfo(
            tableFacade,
            timeModel,
            responseMap.Get<RMLastTimestamp>().InviteDailyReward,
            RewardEntryCount
        ).AddToModel(this);
        tableFacade.OnReady().Subscribe(_ => Initialize(tableFacade)).AddToModel(this);
    }

    public IReadOnlyReactiveList<IInviteEntryInfo> InviteEntryInfos => entryInfos;

    public IEnumerable<InviteCountRewardInfo> InviteCountRewardInfos => countRewardInfos;

    public InviteDailyRewardInfo InviteDailyRewardInfo { get; }

    public ReadOnlyReactiveProperty<int> InviteEntryCount { get; }

    public ReadOnlyReactiveProperty<int> RewardEntryCount { get; }

    public ReadOnlyReactiveProperty<int> ReceivableInviteCountRewardCount => receivableInviteCountRewardCount;

    public ReadOnlyReactiveProperty<int> ReceivableAllRewardCount => receivableAllRewardCount;

    public Task<List<ItemInfo>?> RequestInviteReward(int entryCount) => new RequestInviteReward(entryCount).RequestObtained();

    public Task<List<ItemInfo>?> RequestInviteHostReward(int entryUserId, int bandId) =>
        new RequestInviteHostReward(entryUserId, bandId).RequestObtained();

    public Task<List<ItemInfo>?> RequestDailyInviteReward() => new RequestInviteRemindReward().RequestObtained();

    public async Task RequestInviteProfile(IEnumerable<int> userIds)
    {
        var asked = userIds
            .Select(Find)
            .OfType<InviteEntryInfo>()
            .Distinct()
            .Where(static info =>
                info.ProfileState.CurrentValue == EProfileState.NotLoaded
                || info.ProfileState.CurrentValue == EProfileState.Loaded && info.IsExpiredProfile
            )
            .ToArray();
        if (asked.Length == 0)
            return;

        foreach (var info in asked)
            info.SetLoadingProfile(info.SimpleProfile is null ? EProfileState.FirstLoading : EProfileState.UpdateLoading);
        try
        {
            var request = new RequestInviteProfile(asked.Select(static info => info.UserId)).InBackground();
            if (!await request.RequestDone() || request.GetExtraData<ExtraDataSimpleProfile>("nklist_simple_profile") is not { } profiles)
                return;

            foreach (var profile in profiles)
                Find(profile.UserId)?.UpdateProfile(profile);
        }
        finally
        {
            // Whom the server said nothing about can be asked for again.
            foreach (var info in asked.Where(static info => info.ProfileState.CurrentValue != EProfileState.Loaded))
                info.SetLoadingProfile(info.SimpleProfile is null ? EProfileState.NotLoaded : EProfileState.Loaded);
        }
    }

    protected override void OnDispose()
    {
        entryInfos.Clear();
        foreach (var reward in countRewardInfos)
            reward.Dispose();
        countRewardInfos = [];
    }

    private InviteEntryInfo? Find(int userId) => (InviteEntryInfo?)entryInfos.FirstOrDefault(info => info.UserId == userId);

    private void Initialize(TableFacade tableFacade)
    {
        var rewards = tableFacade.GetTable<TableInvEntryReward>();
        foreach (var entry in entries)
            Add(entry, rewards);
        entries.Container.OnAdd.Subscribe(entry => Add(entry.Value, rewards)).AddToModel(this);

        tc_inv_host_reward[] rows = [.. tableFacade.GetTable<TableInvHostReward>().OrderBy(static row => row.entry_cnt)];
        countRewardInfos = [.. rows.Select(row => new InviteCountRewardInfo(row, row == rows[^1]))];
        RewardEntryCount
            .CombineLatest(InviteEntryCount, (received, reached) => InviteRewardInfo.Refresh(countRewardInfos, received, reached))
            .Subscribe(count => receivableInviteCountRewardCount.Value = count)
            .AddToModel(this);
        receivableInviteCountRewardCount
            .CombineLatest(
                entries.OnSyncComplete.Now(),
                InviteDailyRewardInfo.Receivable,
                (count, _, isDaily) => (isDaily ? 1 : 0) + count + entryInfos.Sum(static info => info.ReceivableRewardCount.CurrentValue)
            )
            .Subscribe(count => receivableAllRewardCount.Value = count)
            .AddToModel(this);
    }

    private void Add(RMInviteEntry entry, TableInvEntryReward rewards)
    {
        if (Find(entry.EntryUserId) is { } known)
            known.Bind(entry);
        else
            entryInfos.Add(new InviteEntryInfo(entry, rewards).AddToModel(this));
    }
}
