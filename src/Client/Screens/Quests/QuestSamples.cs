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

    [Sample("season_quests")]
    public static Task SeasonQuests(Context services)
    {
        Enter(services);
        return services.Open<WindowSeasonQuestPresenter>(static window => window.Show());
    }

    [Sample("season_quest_finish")]
    public static Task Finish(Context services)
    {
        Enter(services);
        return services.Open<WindowSeasonQuestCompleteConfirmPresenter>(static window =>
            window.Show(new Answer<WindowSeasonQuestCompleteConfirmPresenter.ECompleteConfirmResult>())
        );
    }

    [Sample("season_quest_pass")]
    public static async Task Pass(Context services)
    {
        Enter(services);
        if (await services.Open<WindowSeasonQuestPresenter>(static window => window.Show()) is { } quests)
            await services.Open<WindowSeasonQuestUpgradeConfirmPresenter>(window => window.Show(quests));
    }

    [Sample("season_quest_intro")]
    public static Task Intro(Context services) => services.Open<ClipSeasonQuestContentOpenPresenter>(static clip => clip.Show());

    [Sample("season_quest_done")]
    public static Task Done(Context services) => services.Open<ClipSeasonQuestCompletePresenter>(static clip => clip.Show(12));

    /// <summary>In a season so late nobody asks the server for its quests.</summary>
    private static void Enter(Context services)
    {
        var now = ApiServerTime.GetServerUnixTimestamp();
        SamplePlayer.Enter(
            services,
            $$"""
            {
                "user": { "id_user": 1, "level": 8 },
                "season_schedule": { "season": 1000, "now": {{now}}, "start_dateline": {{now - 180_000}}, "next_dateline": {{now
                + 1_700_000}} },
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
                "season_quest": {
                    "season": 1, "start_timestamp": {{now - 180_000}}, "end_time_u": {{now + 300_000}}, "tier_free": 4, "tier_pass": -1,
                    "quest_group": 1, "quest_index": 5, "cond_val": 3, "pass": 0,
                    "meta_history": { "quest_history": [[1, 1], [1, 2], [1, 3], [1, 4], [1, 5]] }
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
            Service.Of<QuestGuideModel>(typeof(IQuestGuideModel)),
            Service.Of<SeasonQuestModel>(typeof(ISeasonQuestModel), typeof(ISeasonQuestConst))
        );
    }
}
