namespace Vorn.Tiel.UI.Samples;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>The best players and clans of a season that many play.</summary>
internal static class RankSamples
{
    private static readonly string[] Clans =
    [
        "Night Owls",
        "Paper Lanterns",
        "별똥별",
        "Copper Kettle",
        "Moss & Stone",
        "Die Wolkenschieber",
    ];

    [Sample("ranking")]
    public static Task Players(Context services) => Open(services, WindowRankPresenter.Tab.CrownRanking);

    /// <summary>Nobody has a crown in the new season, and no clan has run in its race.</summary>
    [Sample("ranking_first_day")]
    public static Task FirstDay(Context services) => Open(services, WindowRankPresenter.Tab.CrownRanking, isFirstDay: true);

    [Sample("ranking_clans")]
    public static Task RankedClans(Context services) => Open(services, WindowRankPresenter.Tab.ClanRanking);

    [Sample("ranking_race")]
    public static Task Race(Context services) => Open(services, WindowRankPresenter.Tab.RaceTrackRanking);

    [Sample("race_clan_rewards")]
    public static Task ClanRewards(Context services) => services.Open<WindowRaceTrackClanRankRewardPresenter>(static w => w.Show());

    private static Task Open(Context services, WindowRankPresenter.Tab tab, bool isFirstDay = false)
    {
        ArenaSamples.AddSeason(services, 5400, 18, 5000);
        if (GameStandIns.Lacks<IRankModel>(services))
        {
            var ranks = new Ranks(isFirstDay ? 0 : 100);
            services.RegisterInstance<IRankModel>(ranks);
            services.RegisterInstance<IClanRankModel>(ranks);
            services.RegisterInstance<IRaceTrackClanRankingModel>(ranks);
            services.Register<IUserInfo, UserInfo>();
            services.Register<IClanInfoModel, ClanInfoModel>();
            services.Register<IUserClanModel, UserClanModel>();
        }

        return services.Open<WindowRankPresenter>(w => w.Show(tab));
    }

    private sealed class Ranks : IRankModel, IClanRankModel, IRaceTrackClanRankingModel
    {
        private readonly List<ClanInfo> clans;
        private readonly ExtraDataSeasonRank ranking = new();

        public Ranks(int players)
        {
            clans = [.. Enumerable.Range(0, players / 8).Select(MakeClan)];
            ranking.UpdateFromJson(
                VornJsonMapper.ToObject(
                    $$"""
                    {
                        "season": 3, "my_rank": {{(players > 0 ? 18 : 0)}}, "my_crown": 5400, "my_pass_season": 0,
                        "top100": [{{string.Join(',', Enumerable.Range(0, players).Select(Player))}}],
                        "prev_top3": [{{string.Join(',', Enumerable.Range(3, 3).Select(Player))}}]
                    }
                    """
                )
            );
        }

        public int SnapshotTimestamp { get; } = ApiServerTime.GetServerUnixTimestamp() - 303;

        public ISeasonCrownRankItemModel? GetUserSeasonCrownRankItemModel(int season) => ranking.Rank100[17];

        public Task<ISeasonCrownRankModel?> GetSeasonCrownRankModel(int season, bool isInBackground) =>
            Task.FromResult<ISeasonCrownRankModel?>(ranking);

        Task<List<ClanInfo>?> IClanRankModel.RequestRank() => Task.FromResult<List<ClanInfo>?>(clans);

        public Task<ClanInfoAndMember> RequestGetClanInfo(int clanId) => Task.FromResult(default(ClanInfoAndMember));

        Task<RaceTrackClanRankingResult> IRaceTrackClanRankingModel.RequestRank() =>
            Task.FromResult(
                new RaceTrackClanRankingResult(
                    ApiServerTime.GetServerUnixTimestamp() - 300_000,
                    clans.Count > 0 ? 4 : 0,
                    MakeClan(3),
                    clans
                )
            );

        public Task<RaceTrackClanRankingResult> RequestPrevRank() => Task.FromResult(default(RaceTrackClanRankingResult));

        private static string Player(int place) =>
            $$"""
                {
                    "id_user": {{place + 1}}, "crown": {{9500 - place * 70}}, "nick": {{VornJsonMapper.ToJson(ClanSamples.Names[place % ClanSamples.Names.Length])}}, "pass_season": {{place % 4}},
                    "id_clan": 1, "clan_name": {{SampleWords.InJson(Clans[place % Clans.Length])}}, "clan_mark": {{place % 20 + 1}}, "id_card": {{ClanSamples.Cards[
                    place % ClanSamples.Cards.Length
                ]}}
                }
                """;

        private static ClanInfo MakeClan(int place)
        {
            var clan = new ClanInfo();
            clan.UpdateFromJson(
                VornJsonMapper.ToObject(
                    $$"""
                    {
                        "id_clan": {{place + 1}}, "clan_name": {{SampleWords.InJson(Clans[place % Clans.Length])}}, "clan_mark": {{place
                        + 1}}, "member_cnt": {{50 - place * 4}},
                        "crown": {{98_000 - place * 6100}}, "score": {{24_000 - place * 1700}}
                    }
                    """
                )
            );
            return clan;
        }
    }
}
