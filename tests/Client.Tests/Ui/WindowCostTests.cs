namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Samples;

/// <summary>Runs when the other tests are over: it counts the memory of all.</summary>
[CollectionDefinition(nameof(Alone), DisableParallelization = true)]
public sealed class Alone;

/// <summary>Windows come and go all day long.</summary>
[Collection(nameof(Alone))]
public sealed class WindowCostTests : UiTest
{
    /// <summary>In bytes, for a thousand windows.</summary>
    private const long Bound = 200_000;

    private readonly RootCanvasPresenterFactory windows;

    public WindowCostTests()
    {
        var context = CreateServices();
        InterfaceServices.AddTo(context);
        context.RegisterInstance(new ComponentPool(AddArea("pool").Transform));
        context.Register<PoolingPresenterFactory>();
        windows = context.Resolve<RootCanvasPresenterFactory>()!;
    }

    [Fact]
    public void A_window_leaves_nothing_behind_however_often_it_opens()
    {
        Open(3);
        var (objects, tweens, memory) = Count();
        Open(1000);
        var (objectsNow, tweensNow, memoryNow) = Count();
        Assert.Equal((objects, tweens), (objectsNow, tweensNow));
        if (memoryNow - memory < Bound)
            return;

        // what the tests before left running may have taken the memory; a leak grows again
        var before = memoryNow;
        var grown = Steady.Least(
            Bound,
            () =>
            {
                Open(1000);
                var now = Count().Memory;
                (var by, before) = (now - before, now);
                return by;
            }
        );
        Assert.InRange(grown, long.MinValue, Bound);

        void Open(int times)
        {
            for (var i = 0; i < times; i++)
            {
                var shop = Now(windows.Create<SampleShopPresenter>())!;
                shop.Show();
                var reward = Now(windows.Create<SampleRewardPresenter>())!;
                reward.Show(14014);
                shop.Popup.ShowAsSid("answer_ok", ESystemPopupType.Yes).FireAndForget();
                Step(0.02);
                Stage.PressBack();
                reward.Hide();
                shop.Hide();
                Step(0.1, 0.1);
            }
        }

        (int Objects, int Tweens, long Memory) Count()
        {
            Step(0.5, 0.5);
            var objects = Stage.Scenes.Kept.Roots.Sum(static r => r.GetComponentsInChildren<Component>(true).Count);
            return (objects, Stage.Tweens.Count, GC.GetTotalMemory(true));
        }
    }

    [Fact]
    public void A_window_is_made_from_its_layout_within_a_frame()
    {
        Assert.InRange(Steady.Least(10, Make), 0, 10);

        long Make()
        {
            var start = ThreadTime.Now;
            var shop = Now(windows.Create<SampleShopPresenter>())!;
            shop.Show();
            Stage.Canvases.Layout();
            var time = (long)(ThreadTime.Now - start).TotalMilliseconds;
            shop.Object.Destroy();
            return time;
        }
    }
}
