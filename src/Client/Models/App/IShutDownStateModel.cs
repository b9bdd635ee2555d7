namespace Vorn.Tiel.Model;

using R3;

/// <summary>Whether the game is about to begin anew; nothing new is started then.</summary>
public interface IShutDownStateModel
{
    ReadOnlyReactiveProperty<bool> IsShutDown { get; }

    void SetShutDown();

    void ThrowIfShutDown();
}
