namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

public sealed class TweenTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly List<string> calls = [];
    private readonly SceneObject thing;

    public TweenTests()
    {
        thing = SceneObject.OnCanvas("thing");
        stage.Scenes.Kept.Add(thing);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Every_ease_leads_from_nothing_to_all_and_a_punch_back_again()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0), 1e-4f);
            Assert.Equal(ease == Ease.Punch ? 0 : 1, ease.At(1), 1e-4f);
        }

        Assert.Equal(0.125f, Ease.InCubic.At(0.5f), 1e-5f);
        Assert.Equal(0.875f, Ease.OutCubic.At(0.5f), 1e-5f);
        Assert.True(Ease.OutBack.At(0.7f) > 1 && Ease.InBack.At(0.3f) < 0 && Ease.SlapOn.At(0.33f) > 1);
        Assert.Equal(Ease.OutBounce.At(0.5f), 1 - Ease.InBounce.At(0.5f), 1e-5f);
    }

    [Fact]
    public void A_tween_begins_where_the_thing_stands_and_ends_exactly_at_its_goal()
    {
        thing.Area.Offset = new Vector2(10, 0);
        var tween = thing
            .Area.SlideTo(new Vector2(110, 50), 0.4f)
            .Eased(Ease.Linear)
            .OnComplete(() => Say("complete"))
            .OnKill(() => Say("kill"));
        Step(0.1, 0.1);
        Assert.Equal(new Vector2(35, 12.5f), thing.Area.Offset);
        Assert.True(tween.IsPlaying);

        Step(0.1, 0.1, 0.1);
        Assert.Equal(new Vector2(110, 50), thing.Area.Offset);
        Assert.False(tween.IsPlaying);
        Assert.Equal(["complete", "kill"], calls);

        // The state of the ended tween serves the next one, which the old handle must not reach.
        var next = thing.Area.ScaleTo(2, 1);
        tween.Kill(true);
        Assert.True(next.IsPlaying);
    }

    [Fact]
    public void A_tween_is_killed_where_it_is_or_completed_and_tells_its_one_listener_once()
    {
        thing.Area.TurnTo(90, 1).OnKill(() => Say("replaced")).OnKill(() => Say("killed")).Kill();
        Assert.Equal(0, thing.Area.Turn);

        var tween = thing.Area.TurnTo(90, 1).Repeated().OnComplete(() => Say("completed")).OnKill(() => Say("over"));
        Step(0.1);
        tween.Complete();
        tween.Complete();
        Assert.Equal(90, thing.Area.Turn, 1e-3f);
        Assert.Equal(["killed", "completed", "over"], calls);
    }

    [Fact]
    public void A_tween_ends_with_its_target_and_one_that_fails_doesnt_stop_the_others()
    {
        thing.Area.SlideTo(Vector2.One, 1).Then(() => Say("never")).OnKill(() => Say("lost"));
        Tween.Number(0, 1, 1, _ => throw new InvalidOperationException("expected in this test"));
        Tween.Number(0, 1, 0.1f, v => Say($"{v}")).Eased(Ease.Linear);
        Step(0.05);
        thing.Destroy();
        Step(0.1);
        Assert.Equal(["0", "lost", "1"], calls);
        Assert.Equal(0, stage.Tweens.Count);
    }

    [Fact]
    public void Rows_run_one_after_the_other_or_together_and_again_from_the_first_values()
    {
        var group = thing.AddComponent(new CanvasGroup { Alpha = 0 });
        var row = group
            .FadeTo(1, 0.1f)
            .Eased(Ease.Linear)
            .With(thing.Area.ScaleTo(2, 0.2f).Eased(Ease.Linear))
            .Then(() => Say("middle"))
            .Then(thing.Area.ScaleTo(1, 0.1f).Eased(Ease.Linear).Delayed(0.1f))
            .Repeated(2)
            .OnComplete(() => Say("end"));
        List<(float, float)> seen = [];
        for (var i = 0; i < 9; i++)
        {
            Step(0.1);
            seen.Add((MathF.Round(group.Alpha, 3), MathF.Round(thing.Area.Scale, 3)));
        }

        Assert.Equal([(0, 1), (1, 1.5f), (1, 2), (1, 2), (0, 1), (1, 1.5f), (1, 2), (1, 2), (1, 1)], seen);
        Assert.Equal(["middle", "middle", "end"], calls);
        Assert.False(row.IsPlaying);
    }

    [Fact]
    public void Rows_in_rows_repeat_by_themselves_and_can_be_completed_before_they_begin()
    {
        Build();
        Step(0, 0.1, 0.1, 0.1, 0.1, 0.1);
        string[] all = ["0", "1", "inner", "0", "1", "inner", "outer"];
        Assert.Equal(all, calls.Where((call, i) => i == 0 || call != calls[i - 1]));

        calls.Clear();
        Build().Complete();
        Assert.Equal(["inner", "inner", "outer"], calls.Where(static c => c.Length > 1));

        Tween Build() =>
            Tween
                .Wait(0.1f)
                .Then(Tween.Number(0, 1, 0.1f, v => Say($"{v:0}")).Then(() => Say("inner")).Repeated(2))
                .Then(() => Say("outer"));
    }

    [Fact]
    public void Swinging_tweens_come_back_and_real_time_goes_on_while_the_game_stands_still()
    {
        stage.Time.Scale = 0;
        List<float> game = [],
            real = [];
        Tween.Number(0, 4, 0.2f, game.Add).Eased(Ease.Linear);
        Tween.Number(0, 4, 0.2f, v => real.Add(MathF.Round(v, 3))).Eased(Ease.Linear).Repeated(2, swings: true).InRealTime();
        Step(0.05, 0.05, 0.1, 0.05, 0.05, 0.1, 0.1);
        Assert.Equal([0, 1, 3, 4, 3, 1, 0], real);
        Assert.All(game, v => Assert.Equal(0, v));
    }

    [Fact]
    public void Large_amounts_count_up_to_the_last_digit()
    {
        List<long> shown = [];
        Tween.Count(5, 123_456_789_012_345, 0.3f, shown.Add);
        Step(0.1, 0.1, 0.1, 0.1, 0.1);
        Assert.Equal((5, 123_456_789_012_345), (shown[0], shown[^1]));
        Assert.Equal(shown.Distinct().Order(), shown);
    }

    [Fact]
    public void A_piece_enters_unseen_and_a_new_movement_takes_over_without_moving_its_place()
    {
        thing.Area.Offset = new Vector2(0, 40);
        thing.Area.Play(Movement.Enter, Movement.Stagger);
        var group = thing.GetComponent<CanvasGroup>()!;
        Assert.Equal((0, 0.5f), (group.Alpha, thing.Area.Scale));
        Step(0.1, 0.1, 0.1);
        thing.Area.Play(Movement.Leave).Complete();
        Assert.Equal((0, new Vector2(0, -30)), (group.Alpha, thing.Area.Offset));
        thing.Area.Play(Movement.Enter).Complete();
        Assert.Equal((1, 1, new Vector2(0, 40)), (group.Alpha, thing.Area.Scale, thing.Area.Offset));
    }

    [Fact]
    public void Running_tweens_allocate_nothing()
    {
        for (var i = 0; i < 100; i++)
        {
            thing.Area.SlideTo(Vector2.One, 100).With(thing.Area.ScaleTo(2, 50)).Then(thing.Area.TurnTo(1, 50));
            Tween.Number(0, 1, 100, static _ => { }).Repeated();
        }

        Step(0.01, 0.01);
        Assert.InRange(Steady.Garbage(() => Step(0.01, 0.01, 0.01), 200), 0, 200);
    }

    private void Step(params ReadOnlySpan<double> frames)
    {
        foreach (var frame in frames)
            stage.Step(frame);
    }

    private void Say(string what) => calls.Add(what);
}
