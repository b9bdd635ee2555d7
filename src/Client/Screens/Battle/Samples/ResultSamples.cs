namespace Vorn.Tiel.UI.Samples;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using static global::TableExtension;

/// <summary>How battles begin and end that nobody has played.</summary>
internal static class ResultSamples
{
    /// <summary>Nothing comes after it.</summary>
    private const int LastWave = 1000;

    private static IPlayerData Player =>
        StandIn.For<IPlayerData>(
            ("Nick", SampleWords.Of("Juno")),
            ("Crown", 1240),
            ("ClanName", SampleWords.Clan),
            ("ClanMarkId", 3),
            ("Pass", true)
        );

    /// <summary>With the longest name that there can be.</summary>
    private static IPlayerData Other => StandIn.For<IPlayerData>(("Nick", SampleWords.Of("Wwwwwwwwww")), ("UserId", 7));

    [Sample("battle_start")]
    public static Task Start(Context services) => Start(services, RuleType.Pvp);

    [Sample("battle_start_coop")]
    public static Task StartTogether(Context services) => Start(services, RuleType.Coop);

    [Sample("pvp_win")]
    public static Task Win(Context services) =>
        OpenPvp(
            services,
            true,
            false,
            new()
            {
                Crown = 30,
                Gold = 120,
                Soul = 2,
                BoxId = 1110100,
                BoxSeconds = 10_800,
            }
        );

    /// <summary>All that a battle can bring at once, and no room for the box.</summary>
    [Sample("pvp_win_much")]
    public static Task WinMuch(Context services)
    {
        var reward = new InGameRewardInfo
        {
            Crown = 30,
            Gold = 1250,
            Gem = 5,
            Soul = 12,
            RaidToken = 1,
        };
        reward.SetEventBurstReward(EEventBurstRewardType.Gem, 20);
        return OpenPvp(services, true, true, reward);
    }

    /// <summary>The other one left before there was anything to win.</summary>
    [Sample("pvp_win_nothing")]
    public static Task WinNothing(Context services) => OpenPvp(services, true, true, new() { NoReward = ENoReward.GivenUpAtOnce });

    [Sample("pvp_lose")]
    public static Task Lose(Context services) => OpenPvp(services, false, true, new() { Crown = -28 });

    [Sample("coop_end")]
    public static Task EndCoop(Context services)
    {
        var reward = new InGameRewardInfo
        {
            Gold = 300,
            Gem = 5,
            Soul = 2,
            BoxId = 1110100,
        };
        reward.SetEventBurstReward(EEventBurstRewardType.Gold, 50);
        return OpenCoop(services, 23, reward, 4001, 4002);
    }

    [Sample("coop_end_far")]
    public static Task EndCoopFar(Context services) =>
        OpenCoop(services, 187, new() { Gold = 287, Soul = 18 }, 4001, 4002, 4003, 4004, 4005, 4006, 4007);

    [Sample("coop_end_clear")]
    public static Task EndCoopClear(Context services) =>
        OpenCoop(services, LastWave + 1, new() { Gold = 2140, Soul = 40 }, 4001, 4002, 4003, 4004, 4005, 4006, 4007);

    [Sample("raid_end")]
    public static Task EndRaid(Context services) => OpenRaid(services, 3, 1110100, 0);

    [Sample("raid_end_late")]
    public static Task EndRaidLate(Context services) => OpenRaid(services, 3, 0, 93_000);

    [Sample("raid_lost")]
    public static Task LoseRaid(Context services) => OpenRaid(services, 1, 1110100, 0);

    [Sample("race_end")]
    public static Task EndRace(Context services)
    {
        AddBattle(services, RuleType.Racetrack);
        var items = new int[20];
        for (var i = 0; i < items.Length; i++)
            items[i] = 1 + i % 6;
        var race = StandIn.For<IInGameRaceTrackResultModel>(
            ("AllyPlayer", Player),
            ("CoopPlayer", Other),
            ("Score", 12_480),
            ("IsBestScore", true),
            ("UsableItemIds", items)
        );
        return services.Open<ClipRaceTrackResultPresenter>(clip => clip.Show(race));
    }

    [Sample("push_end")]
    public static Task EndPush(Context services)
    {
        AddBattle(services, RuleType.Push);
        var push = StandIn.For<IInGamePushResultModel>(
            ("AllyPlayer", Player),
            ("EnemyPlayer", Other),
            ("Win", true),
            ("WinnerPushRate", 0.73f),
            ("RewardInfo", new InGameRewardInfo { Gold = 150 })
        );
        return services.Open<ClipPushResultPresenter>(clip => clip.Show(push));
    }

    private static Task Start(Context services, RuleType ruleType)
    {
        AddBattle(services, ruleType);
        return services.Open<ClipPvpBattleStartPresenter>(static clip => clip.Show());
    }

    private static Task OpenPvp(Context services, bool isWin, bool isSurrender, InGameRewardInfo reward)
    {
        AddBattle(services, RuleType.Pvp);
        var pvp = StandIn.For<IInGamePvpResultModel>(
            ("AllyPlayer", Player),
            ("EnemyPlayer", Other),
            ("Win", isWin),
            ("Surrender", isSurrender),
            ("RewardInfo", reward),
            ("EnableReward", true)
        );
        return services.Open<ClipPvpResultPresenter>(clip => clip.Show(pvp));
    }

    private static Task OpenCoop(Context services, int wave, InGameRewardInfo reward, params int[] bosses)
    {
        AddBattle(services, RuleType.Coop);
        var coop = StandIn.For<IInGameCoopResultModel>(
            ("AllyPlayer", Player),
            ("CoopPlayer", Other),
            ("LastWave", wave),
            ("AllClear", wave > LastWave),
            ("NewRecord", true),
            ("GetDefeatedBoss", bosses),
            ("DefaultRewardGold", 100),
            ("InGameRewardInfo", reward)
        );
        return services.Open<ClipCoopResultPresenter>(clip => clip.Show(coop));
    }

    private static Task OpenRaid(Context services, int completePhase, int boxId, int secondsToReset)
    {
        AddBattle(services, RuleType.Raid);
        services.RegisterInstance(StandIn.For<IInGameBossRaidModel>(("CompletePhase", completePhase)));
        var raid = StandIn.For<IInGameBossRaidResultModel>(
            ("GameMode", GameMode.raid_random_01),
            ("AllyPlayer", Player),
            ("CoopPlayer", Other),
            ("RewardBoxId", boxId),
            ("LeftTimeToResetLimit", secondsToReset)
        );
        return services.Open<ClipRaidResultPresenter>(clip => clip.Show(raid));
    }

    /// <summary>The battle that results and beginnings ask who has fought.</summary>
    private static void AddBattle(Context services, RuleType ruleType)
    {
        services.RegisterInstance(StandIn.For<ITutorialNotifierInGame>());
        services.RegisterInstance(
            StandIn.For<IInGameModel>(
                ("RuleType", ruleType),
                ("GameMode", GameMode.pvp_random),
                ("AllyPlayerData", Player),
                ("EnemyPlayerData", Other),
                ("AllyDeck", MakeDeck(14015, 12009, 13018, 11001, 15003)),
                ("EnemyDeck", MakeDeck(12006, 14045, 14016, 14009, 13021))
            )
        );
    }

    private static IDeck MakeDeck(params int[] cards)
    {
        Func<int, object> find = index => StandIn.For<IInGameUnitCardSlot>(("CardId", cards[index]));
        return StandIn.For<IDeck>(("Initialized", new ReactiveProperty<bool>(true)), ("GetCardSlot", find));
    }
}
