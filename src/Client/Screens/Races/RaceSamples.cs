namespace Vorn.Tiel.UI.Samples;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>The week's race, and the short one in a small group.</summary>
internal static class RaceSamples
{
    [Sample("race")]
    public static Task Track(Context services)
    {
        AddRace(services);
        return services.Open<WindowRaceTrackPresenter>(static w => w.Show());
    }

    [Sample("race_items")]
    public static Task Items(Context services) => services.Open<WindowRaceTrackItemInfoPresenter>(static w => w.Show());

    [Sample("race_clan_result")]
    public static Task ClanResult(Context services)
    {
        AddRace(services);
        var result = new RaceTrackClanResult(
            true,
            ApiServerTime.GetServerUnixTimestamp(),
            4,
            [new ItemInfo(2000, 150), new ItemInfo(1000, 3000), new ItemInfo(1303, 1)]
        );
        return services.Open<ClipRaceTrackClanRewardPresenter>(c => c.Show(result));
    }

    [Sample("short_race")]
    public static Task ShortRace(Context services) => services.Open<WindowShortTermRaceGroupRankPresenter>(static w => w.Show(new Race()));

    [Sample("short_race_rewards")]
    public static Task ShortRewards(Context services) => services.Open<WindowShortTermRaceRewardPresenter>(static w => w.Show(3));

    [Sample("short_race_result")]
    public static Task ShortResult(Context services) =>
        services.Open<ClipShortTermRaceResultPresenter>(static c =>
            c.Show(
                new ShortTermRaceResult(
                    "race_mission_1",
                    "race_mission_1",
                    2,
                    312,
                    [new ItemInfo(2000, 40), new ItemInfo(1000, 1000), new ItemInfo(1302, 1)]
                )
            )
        );

    private static void AddRace(Context services)
    {
        ArenaSamples.AddSeason(services, 1234, 7, 1000);
        if (!GameStandIns.Lacks<IRaceTrackModel>(services))
            return;

        services.Register<IRaceTrackModel, RaceTrackModel>();
        services
            .CreateNow<ServerResponseMap>()
            .UpdateFromJson(
                VornJsonMapper.ToObject("""{ "racetrack": { "score": 1820, "reward_score": 350 }, "user": { "level": 12 } }""")
            );
    }

    private sealed class Race : IShortTermRaceModel
    {
        private readonly Racer[] racers = [.. Enumerable.Range(0, 10).Select(static place => new Racer(place))];

        public ReadOnlyReactiveProperty<EShortTermRaceState> State { get; } =
            new ReactiveProperty<EShortTermRaceState>(EShortTermRaceState.Started);
        public ReadOnlyReactiveProperty<bool> IsJoined { get; } = new ReactiveProperty<bool>(true);
        public ReadOnlyReactiveProperty<int> MyCondValue { get; } = new ReactiveProperty<int>(240);
        public ReadOnlyReactiveProperty<int> MyRank { get; } = new ReactiveProperty<int>(3);
        public ReadOnlyReactiveProperty<int> RemainingTime { get; } = new ReactiveProperty<int>(100_000);
        public ReadOnlyReactiveProperty<bool> ExistPrevRaceReward { get; } = new ReactiveProperty<bool>();
        public IEnumerable<IShortTermRaceUserModel> GroupUsers => racers;
        public IShortTermRaceUserModel? MyData => racers[2];
        public string? MissionName => "race_mission_1";
        public string? MissionIcon => "race_mission_1";
        public int MissionVal => 240;

        public Task RequestShortInfo(bool force) => Task.CompletedTask;

        public Task<bool> RequestGroupInfo() => Task.FromResult(true);

        public bool IsNewRace() => true;

        public void ConfirmNewRaceNotice() { }

        public bool IsNearRaceEndTime() => false;

        public bool IsShowNearRaceEndNotice() => false;

        public void ConfirmEndRaceNotice() { }

        public Task<ShortTermRaceResult> TryGetPrevRaceReward() => Task.FromResult(default(ShortTermRaceResult));
    }

    private sealed class Racer(int place) : IShortTermRaceUserModel
    {
        public int UserId => place + 1;
        public string Nick => ClanSamples.Names[place];
        public int CardId => ClanSamples.Cards[place % ClanSamples.Cards.Length];
        public int ClanMark => place + 1;
        public string ClanName => SampleWords.Clan;
        public ReadOnlyReactiveProperty<int> CondVal { get; } = new ReactiveProperty<int>(place < 8 ? 312 - place * 36 : 0);
        public int Rank => place < 8 ? place + 1 : 0;
        public bool Pass => place % 3 == 0;
        public bool MyUser => place == 2;
    }
}
