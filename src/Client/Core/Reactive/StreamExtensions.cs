namespace Vorn.Tiel;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>Ties streams to what is shown, and starts work that nobody waits for. A target that was destroyed is left alone.</summary>
public static class StreamExtensions
{
    public static IDisposable SubscribeToText(this Observable<string> source, Label target) =>
        source.Subscribe(target, static (text, t) => t.SetTextIfNotNull(text));

    public static IDisposable SubscribeToText<T>(this Observable<T> source, Label target) =>
        source.Subscribe(target, static (value, t) => t.SetTextIfNotNull(ToText(value)));

    public static IDisposable SubscribeToText<T>(this Observable<T> source, Label target, Func<T, string> selector) =>
        source.Subscribe((target, selector), static (value, t) => Show(value, t.target, t.selector));

    public static IDisposable SubscribeToText(this Observable<string> source, TextSetter target) =>
        source.Subscribe(target, static (text, t) => t.SetRawTextIfNotNull(text));

    public static IDisposable SubscribeToText<T>(this Observable<T> source, TextSetter target) =>
        source.Subscribe(target, static (value, t) => t.SetRawTextIfNotNull(ToText(value)));

    public static IDisposable SubscribeToText<T>(this Observable<T> source, TextSetter target, Func<T, TextSetter.Setter?> selector) =>
        source.Subscribe((target, selector), static (value, t) => Show(value, t.target, t.selector));

    public static IDisposable SubscribeToText<T>(this Observable<T> source, TextSetter target, Func<T, string> selector) =>
        source.Subscribe((target, selector), static (value, t) => Show(value, t.target, t.selector));

    /// <summary>Shows numbers, the longer ones with commas.</summary>
    public static IDisposable SubscribeToCount(this Observable<int> source, Label target) =>
        source.SubscribeToText(target, static count => CanvasExtensions.ToStringCount(count, EIntToStringFormat.Number));

    /// <summary>Lets an image grow with the values, from 0 to 1.</summary>
    public static IDisposable SubscribeToImageAmount(this Observable<float> source, Image target) =>
        source.Subscribe(
            target,
            static (amount, t) =>
            {
                if (t.IsAlive())
                    t.FillAmount = Math.Clamp(amount, 0, 1);
            }
        );

    /// <summary>The taps on the button that a part carries; none if it carries none.</summary>
    public static Observable<Unit>? OnClickAsObservable(this Component? presenter) => FindButton(presenter)?.OnClick;

    /// <summary>Lets a part's button start work that never overlaps itself. Until the work ends, the button can't be pressed.</summary>
    /// <param name="asyncOnClick">Starts the work; the stream's end is the end of the work.</param>
    public static IDisposable BindToOnClick(this Component? presenter, Func<Unit, Observable<Unit>> asyncOnClick)
    {
        if (FindButton(presenter) is not { } button)
            return Disposable.Empty;

        var clicks = button.AsDecision(); // it may be a purchase, and is over sooner than a double click
        var command = new AsyncCommand(() => asyncOnClick(Unit.Default));
        return Disposable.Combine(
            command.CanExecute.Subscribe(button, static (canExecute, b) => b.SetInteractable(canExecute)),
            clicks.Subscribe(command, static (_, c) => c.Execute()),
            command
        );
    }

    /// <inheritdoc cref="BindToOnClick(Component?, Func{Unit, Observable{Unit}})"/>
    public static IDisposable BindToOnClick(this Component? presenter, Func<Task> onClick) =>
        presenter.BindToOnClick(_ => onClick().ToObservable());

    /// <summary>Switches an object on and off with the values.</summary>
    public static IDisposable SubscribeToGameObjectActive(this Observable<bool> source, SceneObject target) =>
        source.Subscribe(target, static (isActive, t) => t.SetActiveIfNotNull(isActive));

    /// <summary>Switches the whole object of a component on and off with the values.</summary>
    public static IDisposable SubscribeToGameObjectActive(this Observable<bool> source, Component target) =>
        source.Subscribe(target, static (isActive, t) => t.SetActiveIfNotNull(isActive));

    /// <summary>Waits for a value that fits, the present one included. It never comes when what has the values ends first: the wait is cancelled.</summary>
    public static async Task<T> Until<T>(this Observable<T> source, Func<T, bool> fits, CancellationToken token = default)
    {
        try
        {
            return await source.Where(fits).FirstAsync(token);
        }
        catch (InvalidOperationException)
        {
            throw new OperationCanceledException();
        }
    }

    /// <summary>Waits for the next value, or the present one of what has any. The end of what has the values cancels the wait.</summary>
    public static Task<T> Next<T>(this Observable<T> source, CancellationToken token) => source.Until(static _ => true, token);

    /// <summary>Lets a task run by itself and logs its failure. Work that was cancelled hasn't failed.</summary>
    public static async void FireAndForget(this Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException) when (task.IsCanceled) { }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    /// <summary>
    /// Goes on after a wait only if the showing for which it began still lasts:
    /// <c>var sprite = await sprites.GetSprite(name, true).While(showing);</c>
    /// </summary>
    /// <exception cref="OperationCanceledException">The showing is over.</exception>
    public static async Task<T> While<T>(this Task<T> task, CancellationToken showing)
    {
        var result = await task;
        showing.ThrowIfCancellationRequested();
        return result;
    }

    /// <inheritdoc cref="While{T}"/>
    public static async Task While(this Task task, CancellationToken showing)
    {
        await task;
        showing.ThrowIfCancellationRequested();
    }

    private static string ToText<T>(T value) => value is int count ? Numerals.Write(count) : value?.ToString() ?? "";

    private static void SetInteractable(this Button button, bool interactable)
    {
        if (button.IsAlive())
            button.Interactable = interactable;
    }

    private static Button? FindButton(Component? part) => part.IsAlive() ? part.Object.GetComponent<Button>() : null;

    private static void Show<T>(T value, Label target, Func<T, string> selector)
    {
        if (target.IsAlive())
            target.Text = selector(value);
    }

    private static void Show<T>(T value, TextSetter target, Func<T, string> selector)
    {
        if (target.IsAlive())
            target.SetRawText(selector(value));
    }

    private static void Show<T>(T value, TextSetter target, Func<T, TextSetter.Setter?> selector)
    {
        if (target.IsAlive())
            target.Set(selector(value));
    }
}
