namespace Vorn.Tiel.UI;

using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

public sealed class FactoryTests : UiTest
{
    private const string Corner = "popup {0}\n    note \"a note\"";

    private readonly RootCanvasPresenterFactory factory;
    private readonly UIRoot root;

    public FactoryTests()
    {
        root = new UIRoot(AddArea("windows").Transform, true);
        factory = new RootCanvasPresenterFactory(Templates, root);
        Layouts.Define("Window_Question", string.Format(Corner, nameof(QuestionWindow)));
        Layouts.Define("Window_Hard_Question", string.Format(Corner, nameof(HardQuestionWindow)));
        Layouts.Define("Slot_Number", "row NumberSlot");
    }

    [Fact]
    public void There_is_one_window_of_each_class_and_the_latest_lies_in_front()
    {
        var hard = Now(factory.Create<HardQuestionWindow>())!;
        var plain = Now(factory.Create<QuestionWindow>())!;
        Assert.NotSame(hard, plain);
        Assert.Equal(typeof(QuestionWindow), plain.GetType());

        hard.Show();
        hard.Hide();
        Assert.Same(hard, Now(factory.Create<HardQuestionWindow>()));
        Assert.Equal((1, true), (hard.Transform.SiblingIndex, hard.Object.ActiveSelf));

        root.Dispose();
        Assert.True(hard.IsDestroyed);
        Assert.Null(Now(factory.Create<QuestionWindow>()));
    }

    [Fact]
    public void A_window_closes_by_its_corner()
    {
        var window = Now(factory.Create<QuestionWindow>())!;
        window.Show();
        window.OnCloseAsObservable().Subscribe(_ => Say("closed"));
        window.Object.GetComponentsInChildren<Button>().Single(static b => b.Object.Name == "close").Click();
        Assert.Equal(["closed"], Calls);
        Assert.False(window.IsShow);
    }

    [Fact]
    public async Task Requests_during_a_load_share_it()
    {
        var loads = 0;
        Stage.Assets.Add(key => key == "Window_Slow" ? Load() : null);
        var (first, second) = (factory.Create<SlowWindow>(), factory.Create<SlowWindow>());
        Step(0.1, 0.1);
        Assert.Same(await first, await second);
        Assert.Equal((1, 1), (loads, root.RootUITransform!.ChildCount));

        async Task<object?> Load()
        {
            loads++;
            await Stage.NextFrame();
            return new Template("slow", static () => SceneObject.OnCanvas().AddComponent(new SlowWindow()).Object);
        }
    }

    [Fact]
    public void What_has_no_template_is_named_once_and_breaks_nothing()
    {
        Layouts.Define("Window_Wrong", "popup QuestionWindow");
        Layouts.Define("Window_Broken", "popup BrokenWindow\n    button missing");
        var lines = Logged(() =>
        {
            for (var i = 0; i < 3; i++)
            {
                Assert.Null(Now(factory.Create<NamelessWindow>()));
                Assert.Null(Now(factory.Create<SlowWindow>()));
                Assert.Null(Now(factory.Create<WrongWindow>()));
                Assert.Null(Now(factory.Create<BrokenWindow>()));
            }
        });
        Assert.Equal(4, lines.Count);
        Assert.Contains("Window_Slow", lines[1]);
        Assert.Equal(0, root.RootUITransform!.ChildCount);
    }

    [Fact]
    public void Services_of_the_application_open_windows_in_the_scene()
    {
        var holder = new RootCanvasPresenterFactoryContainerModel();
        var everywhere = new RootCanvasPresenterFactory(Templates, new UIRoot(AddArea("global").Transform, true), holder);
        holder.Register(factory);
        Assert.Same(Now(everywhere.Create<QuestionWindow>()), Now(factory.Create<QuestionWindow>()));

        factory.Dispose();
        Assert.Equal("global", Now(everywhere.Create<QuestionWindow>())!.Transform.Parent!.Object.Name);
    }

    [Fact]
    public void What_a_scene_still_wants_to_show_when_it_is_over_never_opens_in_the_next()
    {
        var holder = new RootCanvasPresenterFactoryContainerModel();
        var over = new UIRoot(AddArea("over").Transform, true);
        var late = new RootCanvasPresenterFactory(Templates, over, holder);
        over.Dispose();
        holder.Register(factory);
        Assert.Null(Now(late.Create<QuestionWindow>()));
    }

    [Fact]
    public void Slots_are_used_again_in_the_order_that_is_asked_for()
    {
        var pool = new ComponentPool(AddArea("pool").Transform);
        var slots = new PoolingPresenterFactory(Templates, pool);
        var list = AddArea("list").Transform;
        var first = Now(slots.Create<NumberSlot>(list, TestContext.Current.CancellationToken))!;
        first.Show(1).ReturnToPoolOnHide(slots);
        var second = Now(slots.Create<NumberSlot>(list, TestContext.Current.CancellationToken))!;
        second.Show(2);
        Assert.Equal((0, 1), (first.Transform.SiblingIndex, second.Transform.SiblingIndex));

        var align = first.Area.Align;
        first.Area.Align = align + Vector2.One; // its next user knows nothing of that
        first.Hide();
        slots.ReturnToPool(first);
        Assert.Equal((1, false), (pool.GetCacheCount(typeof(NumberSlot)), first.Object.IsActive));
        Assert.Same(first, Now(slots.Create<NumberSlot>(list, TestContext.Current.CancellationToken)));
        Assert.Equal((1, true, align), (first.Transform.SiblingIndex, first.Object.IsActive, first.Area.Align));

        slots.ReturnToPool(first);
        slots.ReturnToPool(second);
        Assert.False(second.IsShow);
        second.Object.Destroy();
        Assert.Same(first, Now(slots.Create<NumberSlot>(list, TestContext.Current.CancellationToken)));

        slots.Dispose();
        slots.ReturnToPool(first);
        Assert.Equal(list, first.Transform.Parent);
    }

    [ResourceKey("Window_Question")]
    private class QuestionWindow : WindowPresenter
    {
        protected override void OnSetup() { }
    }

    [ResourceKey("Window_Hard_Question")]
    private sealed class HardQuestionWindow : QuestionWindow;

    private sealed class NamelessWindow : QuestionWindow;

    [ResourceKey("Window_Slow")]
    private sealed class SlowWindow : QuestionWindow;

    [ResourceKey("Window_Wrong")]
    private sealed class WrongWindow : QuestionWindow;

    [ResourceKey("Window_Broken")]
    private sealed class BrokenWindow : QuestionWindow;

    [ResourceKey("Slot_Number")]
    private sealed class NumberSlot : Presenter<int>
    {
        protected override void OnSetup(int argument) { }
    }
}
