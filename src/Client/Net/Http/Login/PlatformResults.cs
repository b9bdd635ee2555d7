namespace Vorn.Tiel.Http;

public enum EPlatformLoginResultType
{
    Success = 0,
    Failure = 1,

    /// <summary>The player thought better of it.</summary>
    Cancel = 2,
    NeedUpdate = 3,
    Maintenance = 4,
    AppClose = 5,
}

/// <summary>Who the player is, as a login platform has proved.</summary>
public readonly record struct PlatformLoginResult(
    EPlatformLoginResultType Type,
    string PlatformAccountId,
    string PlatformToken,
    string Message
)
{
    /// <summary>The token proves the account to the game server.</summary>
    public override string ToString() => $"{Type} {Message}";
}

public readonly record struct PlatformLogoutResult(bool Success, string Message);

public readonly record struct PlatformWithdrawResult(bool Success, string Message);
