namespace Vorn.Tiel.Model;

using R3;

public interface IChallengeContentOpen
{
    /// <summary>Whether the player's level is high enough.</summary>
    ReadOnlyReactiveProperty<bool> Opened { get; }
}
