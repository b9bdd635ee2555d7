namespace Vorn.Tiel.UI.Samples;

using System.Linq;
using System.Threading.Tasks;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Challenges of a season that began eight days ago. The player is in the first of them.</summary>
internal static class ChallengeSamples
{
    [Sample("challenges")]
    public static Task Challenges(Context services)
    {
        Enter(services);
        return services.Open<ContentsOutGameChallengePresenter>(static page => page.Show());
    }

    [Sample("challenge_join")]
    public static Task Join(Context services)
    {
        Enter(services);
        var challenge = FindNew(services);
        return services.Open<WindowChallengeJoinPresenter>(w => w.Show(challenge, new Answer<WindowChallengeJoinPresenter.EResult>()));
    }

    [Sample("challenge_rules")]
    public static Task Rules(Context services)
    {
        Enter(services);
        return services.Open<WindowChallengeInfoPresenter>(w => w.Show(FindNew(services)));
    }

    [Sample("challenge_reward")]
    public static Task Reward(Context services)
    {
        Enter(services);
        return services.Open<ClipChallengeRewardPresenter>(static clip => clip.Show(null, new ItemInfo(1302, 1)));
    }

    private static ChallengeInfo FindNew(Context services) =>
        services
            .CreateNow<IChallengeModel>()
            .ChallengeInfos.First(static info =>
                info.ScheduleState.CurrentValue == ChallengeInfo.EScheduleState.InProgress
                && info.JoinState.CurrentValue == ChallengeInfo.EJoinState.NotJoined
            );

    private static void Enter(Context services)
    {
        var now = ApiServerTime.GetServerUnixTimestamp();
        SamplePlayer.Enter(
            services,
            $$"""
            {
                "user": { "id_user": 1, "level": 8 },
                "season_schedule": { "season": 1, "now": {{now}}, "start_dateline": {{now - 700_000}}, "next_dateline": {{now
                + 1_700_000}} },
                "challenge": { "p|1|1|1": { "wins": 4, "losses": 2, "wins_reward": 4, "last_id_battle": 0 } }
            }
            """,
            Service.Of<TimeModel>(typeof(ITimeModel)),
            Service.Of<UserInfo>(typeof(IUserInfo), typeof(IUserExpInfo)),
            Service.Of<GameCoinModel>(typeof(IGameCoinModel)),
            Service.Of<SeasonScheduleModel>(typeof(SeasonScheduleModel), typeof(ISeasonModel)),
            Service.Of<ServerCacheModel>(),
            Service.Of<ChallengeModel>(typeof(IChallengeModel), typeof(IChallengeContentOpen))
        );
    }
}
