namespace Vorn.Tiel.Tutorials;

using System;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>What lessons are made of: somebody speaks, time passes, something comes into sight.</summary>
public sealed class TutorialUtility(IScreenLock screenLock, RootCanvasPresenterFactory windows)
{
    /// <summary>The box that the first lessons bring in the end.</summary>
    public const int TutorialBoxId = 1050100;

    private const float SecondsToCelebrate = 2.2f;

    /// <summary>A character speaks. Ends when the player has sent them away.</summary>
    public async Task ShowCharacterDialog(params int[] dialogIds)
    {
        if (await windows.Create<ClipCharacterDialogPresenter>() is not { } clip)
            return;

        clip.Show(dialogIds);
        if (clip.IsShow)
            await clip.OnHideAsObservable().FirstAsync();
    }

    /// <summary>A line stands beside what the player does. It stays until the clip is hidden or shows the next one.</summary>
    /// <param name="below">How far it stands below the middle of the screen.</param>
    public async Task<ClipImageDialogPresenter> ShowImageDialog(int dialogId, float below = 0)
    {
        var clip = await windows.Create<ClipImageDialogPresenter>() ?? throw new InvalidOperationException("There is no clip for dialogs.");
        clip.Area.Offset = new Vector2(0, below);
        clip.Show(dialogId);
        return clip;
    }

    /// <summary>The first object of the stream that can be seen. It may come long before that.</summary>
    public async Task<SceneObject> WaitForObjectActive(Observable<SceneObject?> objects, CancellationToken token = default)
    {
        SceneObject? latest = null;
        using var following = objects.Subscribe(o => latest = o);
        await Until(() => latest is { IsDestroyed: false, IsActive: true }, token);
        return latest!;
    }

    /// <summary>Waits while no touch does anything.</summary>
    public async Task LockForSecond(float seconds, CancellationToken token)
    {
        using var held = screenLock.Lock();
        await WaitForSecond(seconds, token);
    }

    /// <summary>
    /// Leaves a moment of triumph its light, for an arrow darkens all but its target. Whoever taps the button meanwhile needs no arrow.
    /// </summary>
    /// <returns>Whether it was tapped.</returns>
    public async Task<bool> Celebrate(Button button, CancellationToken token)
    {
        var isTapped = false;
        using var following = button.OnClick.Subscribe(_ => isTapped = true);
        await Until(() => !button.IsAlive() || button.IsActiveAndEnabled, token);
        var end = Stage.Current.Time.RealNow + SecondsToCelebrate;
        await Until(() => isTapped || !button.IsAlive() || Stage.Current.Time.RealNow > end, token);
        return isTapped;
    }

    public Task WaitForSecond(float seconds, CancellationToken token) =>
        Task.Delay(TimeSpan.FromSeconds(seconds), Stage.Current.TimeProvider, token);

    /// <summary>Looks once a frame.</summary>
    public async Task Until(Func<bool> isSo, CancellationToken token)
    {
        token.ThrowIfCancellationRequested();
        while (!isSo())
            await Stage.Current.NextFrame().While(token);
    }

    /// <summary>A service of the battle that is on, or none.</summary>
    public T? ResolveOnInGame<T>()
        where T : class => Stage.Current.Contexts.Find("ingame")?.TryResolve<T>();

    /// <summary>A service of the main screen, or none while the player is elsewhere.</summary>
    public T? ResolveOnOutGame<T>()
        where T : class => Stage.Current.Contexts.Find("outgame")?.TryResolve<T>();
}
