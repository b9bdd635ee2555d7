namespace Vorn.Tiel.UI.Samples;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <summary>What happens when the player gets something.</summary>
internal static class RewardClipSamples
{
    private const int Gold = 1000;
    private const int Gem = 2000;
    private const int Experience = 3000;

    [Sample("box_reward")]
    public static Task Box(Context services) =>
        OpenBox(services, 1, new(14014, 1), new(Experience, 60), new(12009, 4), new(11001, 3), new(Gold, 1500), new(11001, 4));

    /// <summary>Only the best of them is celebrated, and the list is long.</summary>
    [Sample("box_reward_many")]
    public static Task Boxes(Context services) =>
        OpenBox(
            services,
            10,
            new(Gold, 15_000),
            new(Gem, 50),
            new(11001, 70),
            new(11002, 70),
            new(11003, 70),
            new(11004, 70),
            new(12009, 40),
            new(12010, 40),
            new(12011, 40),
            new(12012, 40),
            new(13018, 3),
            new(13020, 3),
            new(14014, 1),
            new(15003, 1)
        );

    /// <summary>One of today's lucky cards, out of their box.</summary>
    [Sample("lucky_card", OnlyInGame = true)]
    public static Task Lucky(Context services)
    {
        var card = services.CreateNow<ILuckyBoxModel>().LuckyCards is { Count: > 0 } today ? today[0] : 14014;
        return services.Open<ClipBoxRewardPresenter>(clip => clip.Show(EBoxType.LuckyCard, [new ItemInfo(card, 1)], 1));
    }

    [Sample("single_reward")]
    public static Task Coins(Context services) =>
        services.Open<ClipSingleRewardPresenter>(static clip => clip.Show(new ItemInfo(Gold, 500)));

    [Sample("single_reward_emote")]
    public static Task Emote(Context services) => services.Open<ClipSingleRewardPresenter>(static clip => clip.Show(new ItemInfo(7, 1)));

    [Sample("single_card")]
    public static Task Card(Context services)
    {
        AddPlayer(services);
        return services.Open<ClipSingleRewardCardPresenter>(static clip => clip.Show(new ItemInfo(15003, 3)));
    }

    [Sample("random_card")]
    public static Task RandomCard(Context services)
    {
        AddPlayer(services);
        return services.Open<ClipRandomCardRewardPresenter>(static clip => clip.Show(new ItemInfo(13003, 2)));
    }

    /// <summary>Its cards come in pairs.</summary>
    [Sample("box_reward_draft")]
    public static Task Draft(Context services)
    {
        CardInfoSamples.AddCards(services);
        AddPlayer(services);
        var info = new DraftBoxRewardInfo(1110100, [new ItemInfo(Gold, 90)], [new(11001, 11002, 6), new(12009, 12013, 3)]);
        return services.Open<ClipDraftBoxRewardPresenter>(clip => clip.Show(info, new Answer<List<int>?>(), Task.CompletedTask));
    }

    [Sample("choose_card")]
    public static Task Choose(Context services) => Choose(services, 12009, 12013);

    [Sample("choose_of_five")]
    public static Task ChooseOfFive(Context services) => Choose(services, 13003, 13006, 13018, 13020, 13021);

    [Sample("choose_rune")]
    public static Task ChooseRune(Context services) => Choose(services, 3076, 3079);

    [Sample("new_card")]
    public static Task NewCard(Context services) => services.Open<ClipNewCardPresenter>(static clip => clip.Show(14040));

    [Sample("level_up")]
    public static Task LevelUp(Context services) => services.Open<ClipUserLevelUpPresenter>(static clip => clip.Show(6));

    [Sample("booster")]
    public static Task Booster(Context services) =>
        services.Open<ClipBoosterActivePresenter>(static clip => clip.Show(86_400, ApiServerTime.GetServerUnixTimestamp() + 100_000));

    [Sample("pass_unlocked")]
    public static Task Pass(Context services) => services.Open<ClipDorozPassUnlockPurchasePresenter>(static clip => clip.Show());

    [Sample("first_reward")]
    public static Task FirstReward(Context services) => services.Open<WindowTutorialRewardPresenter>(static window => window.Show());

    private static Task Choose(Context services, params int[] offers)
    {
        CardInfoSamples.AddCards(services);
        return services.Open<ClipChooseRewardPresenter>(clip => clip.Show(offers, 8, false, new Answer<int>()));
    }

    private static Task OpenBox(Context services, int count, params List<ItemInfo> rewards)
    {
        AddPlayer(services);
        return services.Open<ClipBoxRewardPresenter>(clip => clip.Show(EBoxType.Common1, rewards, count));
    }

    internal static void AddPlayer(Context services)
    {
        PurchaseSamples.AddCoins(services);
        if (GameStandIns.Lacks<ICardDeckQuery>(services))
            services.RegisterInstance<ICardDeckQuery>(new Cards());
        if (GameStandIns.Lacks<IUserExpInfo>(services))
            services.RegisterInstance<IUserExpInfo>(new Learner());
    }

    private sealed class Cards : ICardDeckQuery
    {
        public ReadOnlyReactiveProperty<bool> HasMaxLevelHighGradeCard { get; } = new ReactiveProperty<bool>();

        public ReadOnlyReactiveProperty<bool> HasMaxLevelLowGradeCard => HasMaxLevelHighGradeCard;

        public bool IsOwnedCard(int cardId) => cardId != 12013;

        public bool IsCardInDeck(int cardId) => false;

        public CardInfo GetCardInfo(int id) => new(id, 7, 16, false);

        public bool IsNewCard(int cardId) => cardId == 14014;
    }

    private sealed class Learner : IUserExpInfo
    {
        public ReadOnlyReactiveProperty<int> Exp { get; } = new ReactiveProperty<int>(70);

        public int OldExp => 10;

        public UnShownLevelUp UnShownLevelUp { get; } = new();
    }
}
