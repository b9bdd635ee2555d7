namespace Vorn.Tiel;

using R3;

/// <summary>A scene that needs time before it can be shown; the loading screen waits for it.</summary>
public interface ISceneReadyObservable
{
    ReadOnlyReactiveProperty<bool> Ready { get; }
}
