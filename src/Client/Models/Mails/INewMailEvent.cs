namespace Vorn.Tiel.Model;

using R3;

/// <summary>Remembers that a mail has come since the player last looked.</summary>
public interface INewMailEvent
{
    ReadOnlyReactiveProperty<bool> Value { get; }

    void Clear();
}
