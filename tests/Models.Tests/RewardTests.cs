namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;
using Vorn.Tiel.UI.Samples;

/// <summary>Rewards with all windows that show them, and a player who taps.</summary>
public sealed class RewardTests : ModelTest, ISystemMessage
{
    /// <summary>One of two cards: the second and eight of it, or the first.</summary>
    private const int Choice = 4202;
    private const int Second = 12013;
    private const int DraftBox = 1110101;

    private readonly List<string> messages = [];

    public RewardTests()
    {
        LanguageConfig.InstanceAccess = new LanguageConfig();
        LanguageConfig.InstanceAccess.SetLanguage(ELanguageCode.en);
        InterfaceAssets.AddTo(Stage);
        var application = Stage.Contexts.Create(BootStrap.DefaultContext);
        GameStandIns.PutAbove(application);
        InterfaceServices.AddTo(application);
        Services.LinkTo(BootStrap.DefaultContext);
        Services.RegisterInstance(new ComponentPool(Stage.Scenes.Kept.Add(SceneObject.OnCanvas("pool")).Transform));
        application.RegisterParentInstance(Get<TableFacade>());
        application.RegisterParentInstance(Records);
        application.RegisterParentInstance(Make<PoolingPresenterFactory>());
        application.RegisterParentInstance(Make<CardUpgradeChecker>());
        Services.Register<IPresetModel, PresetModel>();
        Services.Register<ICardDeckQuery, PresetModel>();
        application.RegisterParentInstance(Get<ICardDeckQuery>());
        Services.RegisterParentInstance((IUserExpInfo)Get<IUserInfo>());
        application.RegisterParentInstance((IUserExpInfo)Get<IUserInfo>());
        Services.Register<IGameCoinModel, GameCoinModel>();
        application.RegisterParentInstance(Get<IGameCoinModel>());
    }

    public override void Dispose()
    {
        base.Dispose();
        LanguageConfig.InstanceAccess = null;
    }

    [Fact]
    public void A_choice_that_was_left_open_is_offered_again_until_the_player_has_the_card()
    {
        Change(player => new Belongings(player, Server.Content.Map, Now).Give(Choice, 1).ToArray());
        Assert.Contains(Records.Get<RMListItem>(), static item => item.id_item == Choice);

        var rewards = Make<RewardSequenceProcessor>();
        Tap(rewards.PlayRewardSequenceIfNotComplete(CancellationToken.None));
        Assert.DoesNotContain(Records.Get<RMListItem>(), static item => item.id_item == Choice && item.cnt.Value > 0);
        Assert.True(Get<ICardDeckQuery>().IsOwnedCard(Second));
    }

    [Fact]
    public void Of_each_pair_in_a_draft_box_the_player_gets_the_card_that_they_take()
    {
        Change(player => _ = new Belongings(player, Server.Content.Map, Now).OpenBox(DraftBox));
        var pairs = Records.Get<RMListItem>().Single(static item => item.id_item == DraftBox).meta!.JsonData!["draft_cards"]!.Members;
        int[] second = [.. pairs.Values.Select(static card => card!.GetInt())];

        Tap(Make<RewardSequenceProcessor>().PlayRewardSequenceIfNotComplete(CancellationToken.None));
        Assert.DoesNotContain(Records.Get<RMListItem>(), static item => item.id_item == DraftBox && item.cnt.Value > 0);
        Assert.NotEmpty(second);
        Assert.All(second, card => Assert.True(Get<ICardDeckQuery>().IsOwnedCard(card)));
    }

    [Fact]
    public void The_gold_of_two_boxes_is_counted_one_after_the_other()
    {
        var rewards = Make<RewardSequenceProcessor>();
        Stage.Contexts.Get(BootStrap.DefaultContext).RegisterParentInstance(rewards);
        Change(static player => player.User.Gold = 1000);
        Change(static player => player.User.Gold = 1700);

        var seen = new List<int>();
        Tap(
            rewards.PlayRewardSequence([Box(300), Box(400)]),
            () =>
            {
                var count = Stage
                    .Scenes.Kept.Roots.SelectMany(static root => root.GetComponentsInChildren<Label>())
                    .FirstOrDefault(static label => label.Object.Name == "ownedCountText");
                if (int.TryParse(count?.Text, NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var gold))
                    seen.Add(gold);
            }
        );
        Assert.Contains(1300, seen);
        Assert.Equal(1700, seen[^1]);
        Assert.Equal(seen.Order(), seen);

        static ItemInfo Box(int gold) => new(1010101, 1, null, [new ItemInfo(Item.Gold, gold)]);
    }

    [Fact]
    public void Whoever_has_an_emoticon_hears_why_gems_come_in_its_place()
    {
        Services.RegisterParentInstance<ISystemMessage>(this);
        Make<RewardSequenceProcessor>();
        var claims = Make<ObtainResourceProcessor>();
        for (var i = 0; i < 2; i++)
        {
            List<ItemInfo> items = [];
            Change(player =>
                items = [.. new Belongings(player, Server.Content.Map, Now).Give(13, 1).Select(static i => new ItemInfo(i.ItemId, i.Count))]
            );
            Tap(
                claims.Process(
                    new SampleGiftPresenter(),
                    13,
                    1,
                    Task.FromResult<List<ItemInfo>?>(items),
                    new SceneObject("slot").Transform,
                    true
                )
            );
        }

        Assert.Equal(["reward_owned"], messages);
    }

    void ISystemMessage.ShowMessage(string sid) => messages.Add(sid);

    void ISystemMessage.ShowMessageFormat(string sid, params object[] args) => messages.Add(sid);

    void ISystemMessage.ShowMessageCustom(TextSetter.Setter setter) { }

    /// <summary>Takes the last of all that is offered, and closes whatever comes up.</summary>
    private void Tap(Task task, Action? look = null)
    {
        RunUntil(
            () => task.IsCompleted,
            each: () =>
            {
                look?.Invoke();
                var buttons = Stage.Scenes.Kept.Roots.SelectMany(static root => root.GetComponentsInChildren<Button>());
                var button =
                    buttons.LastOrDefault(static b =>
                        b.Object.Name is "slotButton" or "receiveButton" or "okButton" or "confirmButton" or "yesButton"
                    ) ?? buttons.LastOrDefault(static b => b.Object.Name == "steps" || b.Object.GetComponent<HideOnClick>() is not null);
                button?.Click();
            }
        );
        task.GetAwaiter().GetResult();
    }
}
