namespace Vorn.Tiel.Model;

using System.IO;
using System.Linq;
using Vorn.Tiel.Platform;

/// <summary>Badges, as windows ask for them.</summary>
public sealed class BadgeTests : ModelTest
{
    private readonly Context services;
    private readonly NotiModel badges;

    public BadgeTests()
    {
        services = Stage.Current.Contexts.CreateLocal();
        services.RegisterParentInstance(Tables);
        services.RegisterParentInstance(Records);
        services.RegisterParentInstance(Cache);
        services.RegisterParentInstance(Time);
        services.Register<IUserInfo, UserInfo>();
        services.Register<IUserRecordModel, UserRecordModel>();
        services.Register<ISeasonModel, SeasonScheduleModel>();
        services.Register<ILeaguePassModel, LeaguePassModel>();
        services.Register<IUserClanModel, UserClanModel>();
        services.Register<INewContentsModel, NewContentsModel>();
        services.Register<IInviteEntryModel, InviteEntryModel>();
        badges = new NotiModel(services);
        Tell($$"""{"season":{"p|3":{} },"season_schedule":{"season":3,"start_dateline":{{Now}},"next_dateline":{{Now + 99}} } }""");
    }

    public override void Dispose()
    {
        badges.Dispose();
        services.Destroy();
        base.Dispose();
    }

    [Fact]
    public void Equal_questions_get_the_same_badge_and_what_nobody_knows_is_none()
    {
        var five = badges.GetNotiInfo(ENotiWithParamType.IsNewlyAcquiredUnreadCardId, 5);
        Assert.NotNull(five);
        Assert.Same(five, badges.GetNotiInfo(ENotiWithParamType.IsNewlyAcquiredUnreadCardId, 5));
        Assert.NotSame(five, badges.GetNotiInfo(ENotiWithParamType.IsNewlyAcquiredUnreadCardId, 6));
        Assert.Null(badges.GetNotiInfo(ENotiWithParamType.IsNewlyAcquiredUnreadCardId, 5, 0));
        Assert.Null(badges.GetNotiInfo(ENotiType.CountUnreadItemMail));
        Assert.Null(badges.GetNotiInfo(ENotiType.CountPlayableRaid));
    }

    [Fact]
    public void A_stage_of_a_pass_counts_its_own_rewards()
    {
        Tell("""{"user":{"league_pass":16,"league_pass_reward":16},"user_record":{"crown_highest":6000}}""");
        Assert.Equal(
            [0, 3, 1, 1, 0],
            new[]
            {
                badges.GetNotiInfo(ENotiWithParamType.CountReceivableLeaguePassRewardIfPurchaseInStage, (int)ELeaguePassStage.Stage1),
                badges.GetNotiInfo(ENotiWithParamType.CountReceivableLeaguePassRewardIfPurchaseInStage, (int)ELeaguePassStage.Stage2),
                badges.GetNotiInfo(ENotiWithParamType.CountReceivableLeaguePassRewardIfPurchaseInStage, (int)ELeaguePassStage.Stage3),
                badges.GetNotiInfo(ENotiWithParamType.IsReceivableLeaguePassRewardIfPurchase, 17),
                badges.GetNotiInfo(ENotiWithParamType.IsReceivableLeaguePassRewardIfPurchase, 999),
            }.Select(static badge => badge!.Value.CurrentValue)
        );
    }

    [Fact]
    public void Only_what_comes_after_the_first_answer_is_new_until_it_was_looked_at()
    {
        var contents = services.CreateNow<INewContentsModel>();
        Tell(
            """
            {"card":{"p|11001":{"lv":1} },"list_battle_skin":{"p|1":{} },"list_emote":{"@load":[{"id_emote":1}]},"user":{"id_user":7} }
            """
        );
        Assert.Empty(contents.NewlyAcquiredCardIds);
        Assert.Empty(contents.NewlyUpdatedCardIds);

        Tell("""{"card":{"p|11002":{"lv":1} } }""");
        var badge = badges.GetNotiInfo(ENotiWithParamType.IsNewlyAcquiredUnreadCardId, 11002)!;
        Assert.Equal((1, ENotiIconType.Red), (badge.Value.CurrentValue, badge.IconType));
        Assert.Equal(1, badges.GetNotiInfo(ENotiType.CountNewlyAcquiredUnreadCard)!.Value.CurrentValue);
        contents.ReadCard(11002);
        Assert.Equal(0, badge.Value.CurrentValue);
    }

    [Fact]
    public void An_unread_letter_has_its_badge_also_when_the_main_screen_comes_back()
    {
        services.Register<INewMailEvent, ChatLogicEventModel>();
        services.Register<IUserStateModel, UserStateModel>();
        services.Register<IMailBoxModel, MailBoxModel>();
        services.RegisterInstance(new Preferences(Path.Join(Path.GetTempPath(), Path.GetRandomFileName())));
        Tell($$"""{"user":{"id_user":7},"list_mail":{"@load":[{"id_mail":3,"expire_time_u":{{Now + 99}} }]} }""");
        var badge = badges.GetNotiInfo(ENotiType.CountUnreadTextMail)!;
        Assert.Equal(1, badge.Value.CurrentValue);
        services.CreateNow<IMailBoxModel>().GetMailInfos();
        Assert.Equal(0, badge.Value.CurrentValue);
    }

    [Fact]
    public void A_letter_whose_present_waits_can_be_seen_however_many_have_come_since()
    {
        services.Register<IUserStateModel, UserStateModel>();
        services.Register<IMailBoxModel, MailBoxModel>();
        services.RegisterInstance(new Preferences(Path.Join(Path.GetTempPath(), Path.GetRandomFileName())));
        var letters = Enumerable
            .Range(1, 120)
            .Select(id => $$"""{"id_mail":{{id}},"received":{{(id == 5 ? 0 : 1)}},"expire_time_u":{{Now + 99}},"meta_item":"[{}]"}""");
        Tell($$"""{"user":{"id_user":7},"list_mail":{"@load":[{{string.Join(",", letters)}}]} }""");
        var shown = services.CreateNow<IMailBoxModel>().GetMailInfos()!.Select(static letter => letter.MailId).ToArray();
        Assert.Equal((100, 120, 5), (shown.Length, shown[0], shown[^1]));
    }

    [Fact]
    public void Rewards_for_invited_players_are_counted_and_taken_in_their_order()
    {
        int[] bands =
        [
            .. Tables
                .GetTable<Vorn.Table.TableInvEntryReward>()
                .Where(static row => row.host_id_item > 0)
                .Select(static row => row.id_band)
                .Order(),
        ];
        Tell(
            $$"""
            {"user":{"id_user":7,"reward_entry_cnt":-1},
             "list_inv_entry":{"@load":[{"id_user":7,"entry_id_user":8,"entry_id_band":{{bands[1]}},"reward_id_band":0 }]} }
            """
        );
        var invitations = services.CreateNow<IInviteEntryModel>();
        Assert.Equal(
            [EReceiveState.Receivable, EReceiveState.ReceivableLater, EReceiveState.CanNotReceivable],
            invitations.InviteEntryInfos[0].RewardInfos.Take(3).Select(static reward => reward.ReceiveState.CurrentValue)
        );
        Assert.False(invitations.InviteDailyRewardInfo.Receivable.CurrentValue);

        Tell("""{"user":{"reward_entry_cnt":0}}""");
        Assert.True(invitations.InviteDailyRewardInfo.Receivable.CurrentValue);
        Assert.Equal(
            1 + 2 + invitations.ReceivableInviteCountRewardCount.CurrentValue,
            badges.GetNotiInfo(ENotiType.CountInviteReward)!.Value.CurrentValue
        );
    }
}
