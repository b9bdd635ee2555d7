namespace Vorn.Tiel;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;

/// <summary>Ties streams to what is shown, and starts work that nobody waits for. A target that was destroyed is left alone.</summary>
public static class StreamExtensions
{
    /// <summary>Switches an object on and off with the values.</summary>
    public static IDisposable SubscribeToGameObjectActive(this Observable<bool> source, SceneObject target) =>
        source.Subscribe(target, static (isActive, t) => t.SetActiveIfNotNull(isActive));

    /// <summary>Switches the whole object of a component on and off with the values.</summary>
    public static IDisposable SubscribeToGameObjectActive(this Observable<bool> source, Component target) =>
        source.Subscribe(target, static (isActive, t) => t.SetActiveIfNotNull(isActive));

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
}
