namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

/// <inheritdoc cref="IChallengeModel"/>
public sealed class ChallengeModel : ModelBase, IChallengeModel, IChallengeContentOpen
{
    private readonly ServerCacheModel serverCacheModel;
    private readonly TableFacade tableFacade;
    private readonly RMChallengeList rmChallengeList;
    private readonly ISeasonModel seasonModel;
    private readonly ITimeModel timeModel;
    private readonly ReactiveProperty<bool> opened = new();
    private readonly ReactiveProperty<bool> onInitComplete = new();
    private readonly Subject<Unit> onChangedInfos = new();
    private readonly List<ChallengeInfo> challengeInfos = [];

    public ChallengeModel(
        ServerResponseMap responseMap,
        ServerCacheModel serverCacheModel,
        TableFacade tableFacade,
        IUserInfo userInfo,
        ISeasonModel seasonModel,
        ITimeModel timeModel
    )
    {
        (this.serverCacheModel, this.tableFacade) = (serverCacheModel, tableFacade);
        (this.seasonModel, this.timeModel, rmChallengeList) = (seasonModel, timeModel, responseMap.Get<RMChallengeList>());
        userInfo
            .InitComplete.CombineLatest(userInfo.Level, static (_, level) => level)
            .Subscribe(level => opened.Value = level >= ChallengeUtility.GetUnlockLevel(tableFacade))
            .AddToModel(this);
        rmChallengeList.Container.OnAdd.Subscribe(added => Bind(added.Key, added.Value)).AddToModel(this);
        seasonModel.SeasonId.Where(static season => season > 0).Subscribe(Build).AddToModel(this);
    }

    public ReadOnlyReactiveProperty<bool> Opened => opened;

    public IEnumerable<ChallengeInfo> ChallengeInfos => challengeInfos;

    public ReadOnlyReactiveProperty<bool> OnInitComplete => onInitComplete;

    public Observable<Unit> OnChangedInfos => onChangedInfos;

    public Task<bool> RequestJoin(ChallengeInfo info) => new RequestChallengeJoin(info.Id, info.Level).RequestDone();

    public Task<bool> RequestRetry(ChallengeInfo info) => new RequestChallengeRetry(info.Id, info.Level).RequestDone();

    public Task<List<ItemInfo>?> RequestReward(ChallengeInfo info, int wins) =>
        new RequestChallengeReward(info.Id, info.Level, wins).RequestObtained();

    public ChallengeInfo? FindInfoFromBattleId(int battleId) =>
        battleId < 1 ? null : challengeInfos.Find(info => info.RmChallengeInfo.CurrentValue?.LastIdBattle.Value == battleId);

    public void ReadCurrentProgressingIds() =>
        serverCacheModel.ReadChallengeIds.SetIds(
            challengeInfos
                .Where(static info => info.ScheduleState.CurrentValue == ChallengeInfo.EScheduleState.InProgress)
                .Select(static info => info.Id)
        );

    protected override void OnDispose()
    {
        foreach (var info in challengeInfos)
            info.Dispose();
        onChangedInfos.Dispose();
    }

    private void Build(int season)
    {
        foreach (var info in challengeInfos)
            info.Dispose();
        challengeInfos.Clear();

        challengeInfos.AddRange(
            from days in tableFacade.GetTable<TableChallengeSeason>().GetOfSeason(season, static row => row.season)
            from challenge in tableFacade.GetTable<TableChallenge>()
            where challenge.id_challenge == days.id_challenge
            select new ChallengeInfo(tableFacade, days, challenge, seasonModel, timeModel)
        );
        foreach (var (key, record) in rmChallengeList.Container)
            Bind(key, record);
        onInitComplete.Value = true;
        onChangedInfos.OnNext(Unit.Default);
    }

    /// <summary>Records of other seasons belong to nothing.</summary>
    private void Bind((int Id, int Level, int Season) key, RMChallengeInfo record) =>
        challengeInfos.Find(info => (info.Id, info.Level, info.Season) == key)?.BindTo(record);
}
