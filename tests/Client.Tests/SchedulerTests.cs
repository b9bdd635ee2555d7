namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using R3;
using Vorn.Tiel.Platform;

public sealed class SchedulerTests : StageTest
{
    [Fact]
    public void Delayed_work_runs_now_and_on_every_frame_until_its_time_whatever_the_speed_of_the_game()
    {
        Stage.Time.Scale = 0;
        var runs = 0;
        SchedulerEx.MainThreadIgnoreTimeScale.Schedule(TimeSpan.FromSeconds(0.5), () => runs++);
        Assert.Equal(1, runs);
        Step(0.25, 0.25, 0.25);
        Assert.Equal(3, runs);

        SchedulerEx.MainThreadIgnoreTimeScale.Schedule(TimeSpan.FromSeconds(-1), () => runs = 0);
        Assert.Equal(3, runs);
        Step(0.25);
        Assert.Equal(0, runs);
    }

    [Fact]
    public void Periodic_work_runs_once_more_when_a_period_is_over_and_slow_frames_carry_their_rest_over()
    {
        List<int> perFrame = [];
        var runs = 0;
        var handle = SchedulerEx.MainThreadIgnoreTimeScale.SchedulePeriodic(
            TimeSpan.FromSeconds(1),
            () =>
            {
                runs++;
                if (runs == 2)
                    throw new InvalidOperationException("expected in this test");
            }
        );
        Assert.Equal(1, runs);
        foreach (var frame in new[] { 0.5, 1.25, 0.25, 0.25 })
        {
            var before = runs;
            Step(frame);
            perFrame.Add(runs - before);
        }

        Assert.Equal([1, 2, 2, 1], perFrame);
        handle.Dispose();
        Step(0.25);
        Assert.Equal(7, runs);
    }

    [Fact]
    public void Other_threads_hand_their_work_to_the_next_update_of_the_main_thread()
    {
        var scheduler = SchedulerEx.MainThreadIgnoreTimeScale;
        var other = new Thread(() =>
        {
            scheduler.Schedule(() => Say("once"));
            scheduler.Schedule(() => Say("never")).Dispose();
            scheduler.Schedule(TimeSpan.FromSeconds(0.1), () => Say("until then"));
        });
        other.Start();
        other.Join();
        Assert.Empty(Calls);
        Step(0.01, 0.2, 0.2);
        Assert.Equal(["once", "until then", "until then"], Calls);
    }

    [Fact]
    public void A_countdown_tells_what_is_left_every_frame_and_ends_below_zero_also_after_the_machine_slept()
    {
        var clock = new FrameClock();
        List<float> left = [];
        var isOver = false;
        var countdown = Timer.TimerUntil(2, clock);
        Pass(0.5);
        countdown.Subscribe(left.Add, _ => isOver = true);
        Pass(0.5, 0.5, 0.25);
        Assert.Equal([1, 1, 0.5f, 0.25f], left);
        Pass(0.25);
        Assert.Equal(0, left[^1]);
        Assert.False(isOver);
        Pass(0.25);
        Assert.True(isOver);

        List<float> none = [];
        Timer.TimerUntil(0, clock).Subscribe(none.Add, _ => Say("over"));
        using (Timer.TimerUntil(100, clock).Subscribe(none.Add))
            Pass(0.1);
        var count = none.Count;
        Pass(0.1, 0.1);
        Assert.Equal((2, 2), (count, none.Count));
        Assert.Equal(["over"], Calls);
        Assert.All(none, static v => Assert.InRange(v, 99, 100));
        Assert.Equal(left.OrderDescending(), left);

        Timer.TimerUntil(3600, clock).Subscribe(static _ => { }, _ => Say("awake"));
        clock.Advance(3_601_000);
        Step(0.02);
        Assert.Equal("awake", Calls[^1]);

        void Pass(params ReadOnlySpan<double> frames)
        {
            foreach (var frame in frames)
            {
                clock.Advance((int)(frame * 1000));
                Step(frame);
            }
        }
    }
}
