namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>One window for each of the frames that all share, and what the interface says by itself.</summary>
internal static class FrameSamples
{
    /// <summary>In the game, the page of that name.</summary>
    [Sample("shop")]
    public static Task Shop(Context services)
    {
        services.CreateNow<INavigationOutGameModel>().RequestSelect(ENavigationType.Shop);
        return Task.CompletedTask;
    }

    [Sample("reward")]
    public static Task Reward(Context services) => services.Open<SampleRewardPresenter>(static w => w.Show(14014));

    [Sample("gift")]
    public static Task Gift(Context services) => services.Open<SampleGiftPresenter>(static w => w.Show(1200, new Answer<bool>()));

    [Sample("list")]
    public static Task List(Context services) => services.Open<SampleFriendsPresenter>(static w => w.Show());

    [Sample("menu")]
    public static async Task Menu(Context services)
    {
        if (await services.Open<SampleFriendsPresenter>(static w => w.Show()) is { FirstMenu: { } first } list)
            list.ShowMenu(first.GetParam(), new SampleFriend("Mirabel", 12009, 4812, true));
    }

    [Sample("question")]
    public static Task Question(Context services) => Ask(services, "app_termination_confirm", ESystemPopupType.YesNo);

    [Sample("notice")]
    public static Task Notice(Context services) => Ask(services, "text_notice_error_reboot", ESystemPopupType.Yes);

    [Sample("message")]
    public static Task Message(Context services)
    {
        services.CreateNow<ISystemMessage>().ShowMessage("not_enough_gold_msg");
        return Task.CompletedTask;
    }

    [Sample("toast")]
    public static async Task Toast(Context services) =>
        (await services.CreateNow<INotiMessage>().Show<NotiMessageTitleTextPresenter>().FirstAsync()).Show(
            TextSetter.FromSid("account_level_up"),
            TextSetter.FromSid("event_1_info")
        );

    [Sample("tooltip")]
    public static Task Tooltip(Context services) => services.Open<SampleShopPresenter>(static shop => shop.Explain());

    [Sample("arrow")]
    public static Task Arrow(Context services) => services.Open<SampleShopPresenter>(static shop => shop.PointAtProduct());

    [Sample("character")]
    public static Task Character(Context services) => services.Open<SampleCharacterPresenter>(static w => w.Show("card_live_14040"));

    /// <summary>The scene is there before the answer.</summary>
    private static Task Ask(Context services, string sid, ESystemPopupType type)
    {
        services.CreateNow<ISystemPopup>().ShowAsSid(sid, type).FireAndForget();
        return Task.CompletedTask;
    }
}
