namespace Vorn.Tiel.Model;

/// <summary>Somebody who knows that the game has to begin anew as soon as the player is back on the main screen.</summary>
public interface IShutdownRequired
{
    bool IsRequired { get; }

    /// <summary>The text that says why.</summary>
    string ShutDownMessageSid { get; }
}
