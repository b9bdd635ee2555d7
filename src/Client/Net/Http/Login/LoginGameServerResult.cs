namespace Vorn.Tiel.Http;

public enum ELoginGameServerResultType
{
    Success = 0,
    Error = 1,
    ErrorMaintenance = 2,
    ErrorBlockedAccount = 3,
}

/// <summary>How the login to the game server ended.</summary>
/// <param name="Result">What came of it.</param>
/// <param name="ExtraData">What the server told after a success.</param>
/// <param name="Message">What the server has to say, or the code of an error.</param>
public readonly record struct LoginGameServerResult(ELoginGameServerResultType Result, LoginExtraData? ExtraData, string? Message);

/// <summary>Published when a player has logged in to the game server, before anybody else hears of it.</summary>
public readonly record struct OnSuccessLoginGameServer(int UserId);
