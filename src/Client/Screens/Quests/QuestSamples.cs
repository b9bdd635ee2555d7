namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Quests of the day, of the guide and of the season.</summary>
internal static class QuestSamples
{
    /// <summary>One is done, one goes on, and for the third the player waits.</summary>
    [Sample("quests")]
    public static Task Quests(Context services)
    {
        Enter(services);
        return services.Open<WindowQuestPresenter>(static window => window.Show());
    }

    [Sample("quest_change")]
    public static Task Change(Context services)
    {
        Enter(services);
        return services.Open<WindowChangeQuestPresenter>(static window => window.Show(1, new Answer<EQuestPurchaseResult>()));
    }

    [Sample("quest_new")]
    public static Task New(Context services)
    {
        Enter(services);
        return services.Open<WindowReceiveNewQuestPresenter>(static window => window.Show());
    }

    [Sample("quest_guide")]
    public static Task Guide(Context services)
    {
        Enter(services);
        return services.Open<WindowQuestGuidePresenter>(static window => window.Show());
    }

    private static void Enter(Context services)
    {
        int now = ApiServerTime.GetServerUnixTimestamp();
        SamplePlayer.Enter(
            services,
            $$"""
            {
                "user": { "id_user": 1, "level": 8 },
                "coin": { "gem": { "free": 300, "paid": 0 } },
                "local_daily_counter": { "quest_change_cnt": 1 },
                "quest": {
                    "quest_update_time_u": {{now - 50_000}},
                    "s1_id_quest": 4, "s1_cond_val": 2, "s1_reward_time_u": {{now - 900}},
                    "s2_id_quest": 1, "s2_cond_val": 500, "s2_reward_time_u": 0,
                    "s3_id_quest": 8, "s3_cond_val": 3, "s3_reward_time_u": 0,
                    "box_id_reward": 1, "box_req_pt": 10, "pt": 7,
                    "gift_idx": 1, "gift_reward_time_u": {{now - 3000}}, "g1_id_gift": 1, "g2_id_gift": 2, "g3_id_gift": 3
                },
                "quest_guide": { "step": 2, "seq": 3, "cond_val": 2, "reward_time_u": 0, "step_reward_time_u": 0 }
            }
            """,
            Service.Of<TimeModel>(typeof(ITimeModel)),
            Service.Of<GameCoinModel>(typeof(IGameCoinModel)),
            Service.Of<UserInfo>(typeof(IUserInfo), typeof(IUserExpInfo)),
            Service.Of<SeasonScheduleModel>(typeof(SeasonScheduleModel), typeof(ISeasonModel)),
            Service.Of<QuestContentStringMaker>(),
            Service.Of<QuestModel>(typeof(IQuestModel)),
            Service.Of<QuestDailyGiftModel>(typeof(IQuestDailyGiftModel)),
            Service.Of<QuestPointBoxModel>(typeof(IQuestPointBoxModel)),
            Service.Of<QuestUpdateRequester>(typeof(IQuestUpdateRequester)),
            Service.Of<QuestGuideModel>(typeof(IQuestGuideModel))
        );
    }
}
