namespace Vorn.Tiel.UI;

/// <summary>The player wants to see the invitation that the bubble told of: a friend's, or one of the clan.</summary>
internal sealed record InvitationRequest(bool IsFromFriend);
