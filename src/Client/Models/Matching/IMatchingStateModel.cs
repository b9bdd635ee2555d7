namespace Vorn.Tiel.Model;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;

/// <summary>How far the way into a battle is.</summary>
public enum EMatchingState
{
    Undefined = 0,

    /// <summary>Somebody to play with is being looked for, or invited.</summary>
    Matching = 1,
    FoundMatching = 2,
    Loading = 3,
}

/// <summary>What a challenge asks of the player's deck.</summary>
/// <param name="CardLevelRefiner">The level that a card has in it.</param>
/// <param name="ActiveSpecialRuneRefiner">Whether a card has its special rune in it.</param>
public sealed record ChallengeMatchParameter(
    int ChallengeId,
    int ChallengeLevel,
    Func<int, int>? CardLevelRefiner,
    Func<int, bool>? ActiveSpecialRuneRefiner
);

/// <summary>The way into a battle, as the loading screen shows it.</summary>
public interface IMatchingStateModel
{
    ReadOnlyReactiveProperty<EMatchingState> MatchingState { get; }

    /// <summary>Whether the lobby can be asked; nobody is being looked for otherwise.</summary>
    Observable<bool> IsLobbyReady { get; }

    /// <summary>Tries to reach the lobby at once. It is tried again after a while anyway.</summary>
    Task TryAgain();

    /// <summary>Asks to stay. It may be too late for that.</summary>
    Task RequestCancel();

    /// <summary>Until when an invitation stands, by the server's clock; 0 for ever.</summary>
    int ExpireTimeStamp { get; }

    GameMode GameMode { get; }

    /// <summary>None but for challenges.</summary>
    ChallengeMatchParameter? ChallengeMatchParameter { get; }
}
