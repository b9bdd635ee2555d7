namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

public sealed class ReactiveTests : StageTest
{
    [Fact]
    public void A_list_has_changed_before_it_says_so_and_tells_its_count_last()
    {
        var list = new ReactiveList<string> { "a" };
        list.OnAdd.Subscribe(e => Say($"+{e.Value}@{e.Index} of {list.Count}"));
        list.OnRemove.Subscribe(e => Say($"-{e.Value}@{e.Index} of {list.Count}"));
        list.OnReplace.Subscribe(e => Say($"{e.OldValue}>{e.NewValue}"));
        list.OnReset.Subscribe(_ => Say("reset"));
        list.ObserveCount().Subscribe(n => Say($"{n}"));
        list.ObserveCount(withCurrent: true).Take(1).Subscribe(n => Say($"now {n}"));
        list.Insert(0, "b");
        list[1] = "c";
        list.Remove("b");
        list.Clear();
        list.Clear();
        Assert.Equal(["now 1", "+b@0 of 2", "2", "a>c", "-b@0 of 1", "1", "reset", "0", "reset"], Calls);
    }

    [Fact]
    public void A_dictionary_tells_new_entries_from_replaced_ones_and_refuses_a_second_one()
    {
        var entries = new ReactiveDictionary<int, string>();
        entries.OnAdd.Subscribe(e => Say($"+{e.Key}{e.Value}"));
        entries.OnReplace.Subscribe(e => Say($"{e.Key}{e.OldValue}>{e.NewValue}"));
        entries.OnRemove.Subscribe(e => Say($"-{e.Key}{e.Value}"));
        entries.ObserveCount(withCurrent: true).Subscribe(n => Say($"{n}"), _ => Say("end"));
        entries[1] = "a";
        entries[1] = "b";
        Assert.Throws<ArgumentException>(() => entries.Add(1, "c"));
        Assert.False(entries.Remove(2));
        Assert.True(entries.Remove(1));
        entries.Dispose();
        Assert.Equal(["0", "+1a", "1", "1a>b", "-1b", "0", "end"], Calls);
    }

    [Fact]
    public async Task An_opener_gets_the_first_answer_or_no_when_the_showing_ends_without_one()
    {
        var (confirmed, closed, several) = (new Answer<bool>(), new Answer<int>(-1), new Answer<int>());
        var owed = new OwedAnswer<bool>(confirmed);
        owed.OnNext(true);
        owed.Dispose();
        owed.OnNext(false);
        new OwedAnswer<int>(closed, -1).Dispose();
        new OwedAnswer<int>(null).Dispose();

        var loop = new OwedAnswer<int>(several);
        loop.OnNext(3);
        loop.OnNext(5);
        Assert.False(several.Last.IsCompleted);
        loop.Dispose();
        Assert.Equal((true, -1, 3, 5), (await confirmed, await closed, await several, await several.Last));
    }

    [Fact]
    public void Whoever_waits_for_an_answer_goes_on_after_the_window_has_finished()
    {
        var answer = new Answer<string>();
        Wait().FireAndForget();
        answer.OnNext("yes");
        Say("hidden");
        Step(0.01);
        Assert.Equal(["hidden", "yes"], Calls);

        async Task Wait() => Say(await answer);
    }

    [Fact]
    public void A_showing_ends_when_the_next_begins_and_nothing_can_be_late_for_none()
    {
        var showing = new Showing();
        Assert.True(showing.Token.IsCancellationRequested);
        var first = showing.Begin();
        first.Register(() => throw new InvalidOperationException("expected in this test"));
        first.Register(() => Say("first ended"));
        CancellationToken second = default;
        Assert.Single(Logged(() => second = showing.Begin()));
        Assert.Equal((true, false), (first.IsCancellationRequested, second.IsCancellationRequested));
        showing.Dispose();
        Assert.True(second.IsCancellationRequested);
        Assert.Equal(["first ended"], Calls);
    }

    [Fact]
    public void Messages_reach_everybody_on_their_own_stage_and_nobody_on_another()
    {
        using var first = MessageBroker.Default.Receive<string>().Subscribe(message => Say($"first {message}"));
        using var second = MessageBroker.Default.Receive<string>().Subscribe(message => Say($"second {message}"));
        var other = new Thread(() => MessageBroker.Default.Publish("from another stage"));
        other.Start();
        other.Join();
        MessageBroker.Default.Publish("here");
        Assert.Equal(["first here", "second here"], Calls);
    }

    [Fact]
    public void A_command_runs_once_at_a_time_and_again_after_a_failure()
    {
        List<Subject<Unit>> works = [];
        var command = new AsyncCommand(() =>
        {
            works.Add(new Subject<Unit>());
            return works.Count < 4 ? works[^1] : throw new InvalidOperationException("expected in this test");
        });
        command.CanExecute.Subscribe(can => Say(can ? "ready" : "busy"));
        command.Execute();
        command.Execute();
        works[0].OnNext(Unit.Default);
        Assert.Single(works);
        works[0].OnCompleted();
        command.Execute();
        Assert.Single(Logged(() => works[1].OnErrorResume(new InvalidOperationException("expected in this test"))));
        command.Execute();
        works[2].OnCompleted();
        Assert.Single(Logged(command.Execute));
        Assert.Equal(["ready", "busy", "ready", "busy", "ready", "busy", "ready", "busy", "ready"], Calls);

        command.Dispose();
        command.Execute();
        Assert.Equal(4, works.Count);
    }

    [Fact]
    public void Streams_switch_whole_objects_and_leave_destroyed_ones_alone()
    {
        var (item, other) = (Add("item"), Add("other"));
        using var isShown = new ReactiveProperty<bool>(false);
        isShown.SubscribeToGameObjectActive(item);
        isShown.SubscribeToGameObjectActive(other.AddComponent(new Animator()));
        Assert.Equal((false, false), (item.ActiveSelf, other.ActiveSelf));
        item.Destroy();
        isShown.Value = true;
        Assert.Equal((false, true), (item.ActiveSelf, other.ActiveSelf));
    }

    [Fact]
    public void Work_that_nobody_waits_for_logs_its_failure_but_not_that_it_was_cancelled()
    {
        var lines = Logged(() =>
        {
            Task.CompletedTask.FireAndForget();
            Task.FromCanceled(new CancellationToken(true)).FireAndForget();
            Task.FromException(new InvalidOperationException("expected in this test")).FireAndForget();
        });
        Assert.Equal(["Exception: InvalidOperationException: expected in this test"], lines);
    }

    [Theory]
    [InlineData(TweenCancelBehaviour.Kill, "0 cancelled")]
    [InlineData(TweenCancelBehaviour.KillWithCompleteCallback, "1 complete cancelled")]
    [InlineData(TweenCancelBehaviour.Complete, "1 complete cancelled")]
    public void A_cancelled_wait_stops_its_tween_as_asked(TweenCancelBehaviour behaviour, string expected)
    {
        using var cancelled = new CancellationTokenSource();
        cancelled.Cancel();
        Assert.Equal(expected, Run(cancelled.Token));
        using var late = new CancellationTokenSource();
        Assert.Equal(expected, Run(late.Token, late.Cancel));

        string Run(CancellationToken token, Action? cancel = null)
        {
            Calls.Clear();
            float value = 0;
            var tween = Tween.Number(0, 1, 1, v => value = v).OnComplete(() => Say("complete"));
            Wait(tween).FireAndForget();
            cancel?.Invoke();
            return $"{value} {string.Join(' ', Calls)}";

            async Task Wait(Tween awaited)
            {
                try
                {
                    await awaited.ToAwaiter(token, behaviour);
                }
                catch (OperationCanceledException)
                {
                    Say("cancelled");
                }
            }
        }
    }

    [Fact]
    public void A_wait_ends_with_its_tween_and_at_once_for_one_that_stands_still()
    {
        var paused = Tween.Wait(1);
        paused.Pause();
        Wait(paused, "paused").FireAndForget();
        Wait(Tween.Wait(0.1f), "ran").FireAndForget();
        Assert.Equal(["paused"], Calls);
        Step(0.05, 0.05, 0.05);
        Assert.Equal(["paused", "ran"], Calls);

        async Task Wait(Tween tween, string name)
        {
            await tween.ToAwaiter();
            Say(name);
        }
    }

    [Fact]
    public void Parts_of_windows_follow_streams_for_as_long_as_they_exist()
    {
        var (name, amount) = (new Subject<string>(), new Subject<float>());
        var label = SceneObject.OnCanvas("label").AddComponent(new Label());
        var image = SceneObject.OnCanvas("image").AddComponent(new Image());
        using var names = name.SubscribeToText(label);
        using var lengths = name.SubscribeToText(label.Object.AddComponent(new TextSetter()), static text => $"{text.Length}");
        using var amounts = amount.SubscribeToImageAmount(image);
        name.OnNext("Anna");
        amount.OnNext(1.7f);
        Assert.Equal(("4", 1), (label.Text, image.FillAmount));

        label.Object.Destroy();
        image.Object.Destroy();
        name.OnNext("Bo");
        amount.OnNext(-1);
        Assert.Equal(("4", 1), (label.Text, image.FillAmount));
    }

    [Fact]
    public void A_button_waits_for_the_work_that_it_started()
    {
        var work = new Subject<Unit>();
        var button = Stage.Scenes.Kept.Add(SceneObject.OnCanvas("button")).AddComponent(new Button());
        using var binding = button.BindToOnClick(_ =>
        {
            Say("begun");
            return work;
        });
        button.Click();
        button.Click();
        Assert.Equal(["begun"], Calls);
        Assert.False(button.Interactable);

        work.OnCompleted();
        Assert.True(button.Interactable);
        Assert.Null(Stage.Scenes.Kept.Add(SceneObject.OnCanvas("plain")).AddComponent(new Label()).OnClickAsObservable());
    }
}
