namespace Vorn.Tiel.ApiServerResponseMap;

/// <summary>Users without an account: they play where nobody else is there, and can't be anybody's friend.</summary>
public static class ComputerUsers
{
    /// <summary>Ids from here on are theirs.</summary>
    public const int FirstId = 1_000_000_000;

    /// <summary>Battles on this device have one with an id below 1.</summary>
    public static bool Has(int userId) => userId is < 1 or >= FirstId;
}
