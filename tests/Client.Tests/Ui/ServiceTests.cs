namespace Vorn.Tiel.UI;

using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

public sealed class ServiceTests : UiTest
{
    private readonly Context context;
    private readonly IScreenLock screenLock;

    public ServiceTests()
    {
        context = CreateServices();
        InterfaceServices.AddTo(context);
        screenLock = context.Resolve<IScreenLock>()!;
        Layouts.Define("Window_Plain", "window PlainWindow\n    note \"text\"");
        Layouts.Define("Noti_News", "toast NewsToast");
        Layouts.Define("Tooltip_Facts", "tooltip FactsTooltip width=600 height=200");
    }

    [Fact]
    public void A_lock_holds_until_all_have_given_it_back()
    {
        var button = AddButton("button");
        var (one, two) = (screenLock.Lock(), screenLock.Lock());
        one.Dispose();
        one.Dispose();
        Tap(button);
        Assert.True(screenLock.IsLocked);
        two.Dispose();
        Tap(button);
        Assert.Equal(["button"], Calls);

        screenLock.WaitForClick().Subscribe(_ => Say($"tapped, locked: {screenLock.IsLocked}"));
        Step(0.2, 0.2);
        Tap(button);
        Step(0.2, 0.2);
        Tap(button);
        Assert.Equal(["button", "tapped, locked: False", "button"], Calls);
    }

    [Fact]
    public void An_arrow_lets_one_part_be_tapped_and_goes_on_after_it()
    {
        var (target, other) = (AddButton("target"), AddButton("other", 600));
        screenLock.WaitForArrowClick(target, EArrowDirection.RightBottom).Subscribe(_ => Say("goes on"));
        Step(0.1, 0.1);
        Tap(other);
        var button = target.GetComponent<Button>()!;
        button.Enabled = false; // it is still arriving
        Tap(target);
        Assert.Empty(Calls);
        button.Enabled = true;
        Tap(target);
        Assert.Equal(["target", "goes on"], Calls);
        Assert.False(screenLock.IsLocked);

        screenLock.WaitForArrowClick(target, EArrowDirection.LeftTop).Subscribe(_ => Say("target is gone"));
        target.Destroy();
        Step(0.1);
        screenLock.WaitForArrowClick(target, EArrowDirection.LeftTop).Subscribe(_ => Say("was gone"));
        Assert.Equal(["target is gone", "was gone"], Calls.Skip(2));
        using (screenLock.WaitForArrowClick(other, EArrowDirection.LeftTop).Subscribe())
            Assert.True(screenLock.IsLocked);
        Assert.False(screenLock.IsLocked);

        screenLock.WaitForArrowClick(other, EArrowDirection.LeftTop).Subscribe(_ => Say("can't be found"));
        other.SetActive(false);
        Step(0.1);
        Assert.Equal((true, false), (screenLock.IsLocked, HasArrow()));
        other.SetActive(true);
        foreach (var x in new[] { 300, 500 }) // it arrives
        {
            ((Area)other.Transform).Offset = new Vector2(x, 0);
            Step(0.1);
            Assert.False(HasArrow());
        }

        Step(0.1);
        Assert.True(HasArrow());
        other.SetActive(false);
        for (var i = 0; i < 40; i++)
            Step(0.1);
        Assert.Equal(["can't be found"], Calls.Skip(4));

        bool HasArrow() =>
            ((Component)screenLock)
                .Object.GetComponentsInChildren<Graphic>()
                .Any(static g => g is { Object.Name: "pointer", IsActiveAndEnabled: true });
    }

    [Fact]
    public void A_double_tap_where_arrows_point_at_what_pays_is_one()
    {
        var target = AddButton("target");
        target.GetComponent<Button>()!.IsDecision = true;
        for (var i = 0; i < 2; i++)
        {
            screenLock.WaitForArrowClick(target, EArrowDirection.RightBottom).Subscribe();
            Step(0.2, 0.2);
            Tap(target);
        }

        Assert.Single(Calls);
    }

    [Fact]
    public void The_back_key_means_what_was_opened_last()
    {
        var factory = context.Resolve<RootCanvasPresenterFactory>()!;
        var below = Now(factory.Create<PlainWindow>())!;
        below.Show();
        var above = AddArea("above").AddComponent(new PlainWindow());
        var action = above.Object.AddComponent(new HideOnBackButton { ActionType = EActionType.Ignore });
        above.Show();
        Stage.PressBack();
        Assert.Equal((true, true), (above.IsShow, below.IsShow));

        action.ActionType = EActionType.Hide;
        using (screenLock.Lock())
            Stage.PressBack();
        Assert.True(above.IsShow);
        below.Show(); // comes on top again
        Stage.PressBack();
        Assert.Equal((true, false), (above.IsShow, below.IsShow));
        Stage.PressBack();
        Stage.PressBack();
        Assert.False(above.IsShow);
    }

    [Fact]
    public void Questions_are_seen_also_after_the_scene_that_asked_the_first_one()
    {
        var popup = context.Resolve<ISystemPopup>()!;
        var scene = Stage.Contexts.Create("ingame");
        var first = popup.Show(TextSetter.FromRawText("first"), ESystemPopupType.Yes);
        Stage.PressBack();
        scene.Destroy();
        _ = popup.Show(TextSetter.FromRawText("second"), ESystemPopupType.Yes);

        Assert.Equal(ESystemPopupResult.Cancel, Now(first));
        Assert.Contains(
            ((Component)popup).Object.GetComponentsInChildren<Label>(),
            static l => l is { Text: "second", IsActiveAndEnabled: true }
        );
    }

    [Fact]
    public void A_question_takes_the_back_key_from_windows_that_open_below_it()
    {
        var answer = context.Resolve<ISystemPopup>()!.Show(TextSetter.FromRawText("sure?"), ESystemPopupType.YesNo);
        var window = Now(context.Resolve<RootCanvasPresenterFactory>()!.Create<PlainWindow>())!;
        window.Show();
        Stage.PressBack();
        Assert.Equal((ESystemPopupResult.Cancel, true), (Now(answer), window.IsShow));
    }

    [Fact]
    public void Questions_are_asked_one_after_the_other()
    {
        var popup = context.Resolve<ISystemPopup>()!;
        using var cancellation = new CancellationTokenSource();
        var first = popup.Show(TextSetter.FromRawText("first"), ESystemPopupType.YesNo);
        var second = popup.Show(TextSetter.FromRawText("second"), cancellation.Token, ESystemPopupType.Yes);
        var third = popup.Show(TextSetter.FromRawText("third"), ESystemPopupType.YesNo);
        var last = popup.ShowShutDownPopup(TextSetter.FromRawText("last"));
        cancellation.Cancel();
        Assert.True(second.IsCanceled);
        Assert.Equal("first", ShownText());
        Press("yesButton");
        Assert.Equal("third", ShownText());
        Stage.PressBack();
        Assert.Equal((ESystemPopupResult.Yes, ESystemPopupResult.Cancel), (Now(first), Now(third)));
        Stage.PressBack();
        Assert.False(last.IsCompleted);
        Press("confirmButton");
        Assert.True(last.IsCompletedSuccessfully);

        var never = popup.Show(TextSetter.FromRawText("never"), ESystemPopupType.Yes);
        context.Destroy();
        Assert.Equal(ESystemPopupResult.Cancel, Now(never));

        string ShownText() => Find<TextSetter>("text").Text!.Text;
        void Press(string name) => Find<Button>(name).Click();
        T Find<T>(string name)
            where T : Component => ((SystemPopupRoot)popup).Object.GetComponentsInChildren<T>().First(c => c.Object.Name == name);
    }

    [Fact]
    public void News_come_in_their_order_and_go_when_something_else_needs_attention_and_none_waits_for_what_is_missing()
    {
        var toasts = context.Resolve<INotiMessage>()!;
        NewsToast? one = null;
        toasts.Show<NewsToast>().Subscribe(t => (one = t).Show(Say, "one"));
        toasts.Show<MissingToast>().Subscribe(_ => Say("missing"), _ => Say("no toast"));
        toasts.Show<NewsToast>().Subscribe(_ => Say("not shown"));
        toasts.Show<NewsToast>().Subscribe(t => t.Show(Say, "two"));
        var moment = toasts.Hold();
        Step(0.1, 0.1, 0.1, 0.1);
        Assert.Empty(Calls);
        moment.Dispose();
        Step(0.1, 0.1);
        moment = toasts.Hold(); // for what follows at once
        Step(0.3, 0.3, 0.3);
        Assert.Empty(Calls);
        moment.Dispose();
        Step(0.3, 0.3, 0.3);
        Assert.Equal(["one"], Calls);
        Assert.True(one!.IsShow);
        moment = toasts.Hold();
        Step(0.1, 0.1, 0.1, 0.1, 0.1);
        Assert.False(one.IsShow);
        moment.Dispose();
        for (var i = 0; i < 60; i++)
            Step(0.1);
        Assert.Equal(["one", "no toast", "not shown", "two"], Calls);
        Assert.Equal(1, ((NotiMessageRoot)toasts).Transform.ChildCount);
    }

    [Fact]
    public void A_tooltip_stays_on_the_canvas_and_gives_way_to_the_next()
    {
        var tooltips = context.Resolve<TooltipManager>()!;
        var anchor = AddButton("anchor", 1040);
        Assert.Null(Now(tooltips.Show<FactsTooltip>(anchor.Area, EAnchorEdge.Bottom)));

        var pool = new ComponentPool(AddArea("pool").Transform);
        var root = Layouts.Find("Tooltip_Root")!.Instantiate();
        context.RegisterInstance(new TooltipPositionHandler());
        context.RegisterInstance(new TooltipPresenterFactory(Templates, pool, root.Transform));
        Stage.Scenes.Kept.Add(root);

        var first = Now(tooltips.Show<FactsTooltip>(anchor.Area, EAnchorEdge.Bottom))!;
        Step(0.1, 0.1, 0.1, 0.1, 0.1);
        Stage.Canvases.Layout();
        Assert.InRange(first.Area.CanvasRect.Right, 1000, 1080);
        Assert.True(first.Area.CanvasRect.Top > anchor.Area.CanvasRect.Bottom);
        Assert.Same(first, Now(tooltips.Show<FactsTooltip>(anchor.Area, EAnchorEdge.Top)));
        Assert.Equal(0, pool.GetCacheCount(typeof(FactsTooltip)));
        anchor.GetComponent<Button>()!.OnClick.Subscribe(_ => Now(tooltips.Show<FactsTooltip>(anchor.Area, EAnchorEdge.Bottom)));
        Tap(anchor);
        Assert.Equal((false, 1), (first.IsShow, pool.GetCacheCount(typeof(FactsTooltip))));
        Assert.Equal(["anchor"], Calls);
        Tap(anchor);
        Assert.True(first.IsShow);

        var list = AddArea("list");
        (list.Area.Width, list.Area.Height) = (400, 400);
        list.AddComponent<ScrollView>().Content.Height = 900;
        Stage.Canvases.Layout();
        Stage.Pointer.Wheel(new Vector2(list.Area.CanvasRect.MidX, list.Area.CanvasRect.MidY), new Vector2(0, -1));
        Assert.False(first.IsShow);

        Tap(anchor);
        Assert.True(first.IsShow);
        Now(new RootCanvasPresenterFactory(Templates, new UIRoot(AddArea("w").Transform, true)).Create<PlainWindow>())!.Show();
        Assert.False(first.IsShow);

        var owner = AddArea("owner").AddComponent(new PlainWindow());
        owner.Show();
        Now(tooltips.Show<FactsTooltip>(new TooltipTrigger.Param(anchor.Area, EAnchorEdge.Left), owner));
        owner.Hide();
        Assert.False(first.IsShow);
    }

    [Fact]
    public async Task A_windows_buttons_answer_once()
    {
        Layouts.Define("Window_Confirm", "popup ConfirmWindow\n    row binder\n        button noButton\n        button yesButton");
        var window = Now(new RootCanvasPresenterFactory(Templates, new UIRoot(AddArea("w").Transform, true)).Create<ConfirmWindow>())!;
        foreach (var (name, expected) in new[] { ("yesButton", EConfirmResult.Yes), ("close", EConfirmResult.Cancel) })
        {
            var answer = new Answer<EConfirmResult>();
            window.Show(answer);
            window.Object.GetComponentsInChildren<Button>().First(b => b.Object.Name == name).Click();
            Assert.Equal((expected, expected, false), (await answer.First, await answer.Last, window.IsShow));
        }
    }

    private SceneObject AddButton(string name, float x = 100)
    {
        var made = AddArea(name);
        (made.Area.Width, made.Area.Height, made.Area.Align) = (80, 80, Vector2.Zero);
        made.Area.Offset = new Vector2(x, 200);
        made.AddComponent(new Panel { TakesPointer = true });
        made.AddComponent(new Button()).OnClick.Subscribe(_ => Say(name));
        return made;
    }

    private void Tap(SceneObject on)
    {
        Stage.Canvases.Layout();
        var r = on.Area.CanvasRect;
        Stage.Pointer.Down(new Vector2(r.MidX, r.MidY));
        Stage.Pointer.Up(new Vector2(r.MidX, r.MidY));
    }

    [ResourceKey("Window_Plain")]
    private sealed class PlainWindow : Presenter
    {
        protected override void OnSetup() { }
    }

    [ResourceKey("Window_Confirm")]
    private sealed class ConfirmWindow : Presenter<System.IObserver<EConfirmResult>>
    {
        [Platform.Layouts.Part]
        private readonly ConfirmBinder binder = null!;

        protected override void OnSetup(System.IObserver<EConfirmResult> argument) => binder.Bind(this, argument);
    }

    [ResourceKey("Noti_News")]
    private sealed class NewsToast : Presenter<System.Action<string>, string>
    {
        protected override void OnSetup(System.Action<string> first, string second) => first(second);
    }

    [ResourceKey("Noti_Missing")]
    private sealed class MissingToast : Presenter
    {
        protected override void OnSetup() { }
    }

    [ResourceKey("Tooltip_Facts")]
    private sealed class FactsTooltip : TooltipPresenter
    {
        protected override void OnSetup() { }
    }
}
