namespace Vorn.Tiel.Model;

using R3;

/// <summary>The line to the chat.</summary>
public interface IChatSocketConnection
{
    /// <summary>Whether the chat knows the player.</summary>
    ReadOnlyReactiveProperty<bool> Connected { get; }

    /// <summary>The clan in whose room the player is; 0 for none.</summary>
    ReadOnlyReactiveProperty<int> ConnectedToClanRoom { get; }

    /// <summary>What those who run the game tell everybody, in the player's language.</summary>
    Observable<string> OnNotice { get; }
}

public readonly record struct ChatRoomUser(int UserId, string Nick, string Room);

public sealed record ChatRoomUsers(string Room, int[] UserIds);
