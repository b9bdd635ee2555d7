namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using global::System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;

public sealed class PerformanceTests : StageTest
{
    [Fact]
    public void The_youngest_wish_for_a_frame_rate_is_heard_until_it_is_taken_back()
    {
        var setting = PerformanceSetting.Load();
        Assert.Equal(60, Stage.Display.TargetFrameRate);
        var loading = new CustomFrameRateSetter(-1, setting);
        var film = new CustomFrameRateSetter(30, setting);
        setting.AddCustomFrameRate(loading);
        Assert.Equal(-1, Stage.Display.TargetFrameRate);
        loading.Dispose();
        loading.Dispose();
        Assert.Equal(30, Stage.Display.TargetFrameRate);
        setting.SetFrameRate(50);
        film.Dispose();
        Assert.Equal(50, Stage.Display.TargetFrameRate);
    }

    [Fact]
    public void Limits_follow_the_level_of_quality_and_the_speed_of_the_game()
    {
        var setting = new PerformanceSetting { maxProjCount = [300, 200], maxProjCountPerUnit = [3] };
        Assert.Equal((300, 333), (setting.MaxProjCount, setting.UnitProjMinDeltaTick));
        setting.SetLevel(ERenderingQualityLevel.Medium);
        Assert.Equal((200, 100), (setting.MaxProjCount, setting.UnitProjMinDeltaTick));
        Stage.Time.Scale = 0.5f;
        setting.SetLevel(ERenderingQualityLevel.Low);
        Assert.Equal((300, 50, 25), (setting.MaxProjCount, setting.UnitProjMinDeltaTick, setting.DamageTextMinDeltaTick));
    }

    [Fact]
    public void Slow_motion_ends_by_itself_and_a_new_one_takes_the_place_of_the_last()
    {
        using var motion = new TimeSpeedHandler { speed = 0.3f, duration = 1.5f };
        Func<Task> start = motion.Start;
        var first = start();
        Step(1);
        var second = start();
        Step(1, 0.01);
        Assert.Equal((TaskStatus.Canceled, false, 0.3f), (first.Status, second.IsCompleted, Stage.Time.Scale));
        Step(1, 0.01);
        Assert.Equal((true, 1), (second.IsCompletedSuccessfully, Stage.Time.Scale));
    }

    [Fact]
    public void The_profiler_changes_its_mind_only_when_the_rate_has_clearly_changed()
    {
        var profiler = Add("profiler").AddComponent<Profiler>();
        List<FPSStateValue> states = [];
        profiler.FPSState.Subscribe(states.Add);
        foreach (double rate in new[] { 60, 50, 35, 50, 17, 25, 50, 58 })
            for (var frame = 0; frame < 60; frame++)
                Step(1 / rate);
        Assert.Equal([FPSStateValue.Good, FPSStateValue.Slow, FPSStateValue.VerySlow, FPSStateValue.Slow, FPSStateValue.Good], states);
        Assert.Same(profiler, Profiler.Instance);

        Stage.Display.TargetFrameRate = -1;
        Step(0.5, 0.5, 0.5);
        Assert.Equal(FPSStateValue.Good, profiler.FPSState.CurrentValue); // no rate was asked for
    }
}
