namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.Tiel.Http;

/// <summary>Where a player can have an account with the game-platform service.</summary>
public enum EPortalLoginType
{
    None = 0,
    Google = 1,
    Facebook = 3,
    GameCenter = 5,
    Apple = 8,
    Guest = 9,
}

/// <summary>Other accounts that can lead to the same player.</summary>
public enum LinkingType
{
    GameCenter = 1,
    Google = 2,
    Facebook = 3,
    Apple = 7,
}

public enum ELinkResult
{
    SUCCESS = 0,
    CANCELLED = 1,
    FAILED = 2,
}

public enum EPortalPage
{
    Terms,
    Privacy,
    Support,
    Refund,
}

public readonly record struct LinkAccountResult(ELinkResult Result, string Message);

public readonly record struct DeleteLinkAccountResult(bool Success, string Message);

public readonly record struct AccountLink(LinkingType LinkingType);

/// <param name="Agreed">Whether the player may be called back for news.</param>
/// <param name="NightPush">Also at night.</param>
public readonly record struct PortalTermsAnswer(bool Success, bool Agreed, bool NightPush, string Message);

/// <summary>
/// The service around the game: accounts, terms, pages, notices, calls back into the game, and the store. Wherever the game runs without one,
/// <see cref="LocalPortalService"/> takes its place.
/// </summary>
public interface IPortalService
{
    void Initialize();

    /// <summary>What the player has ticked when asked about their data; none when nobody asked.</summary>
    IReadOnlyList<string>? ConsentItems { get; }

    /// <summary>How the player logged in last; none after a logout.</summary>
    EPortalLoginType LastLoginType { get; }

    Task<PlatformLoginResult> Login(EPortalLoginType type);

    Task<PlatformLogoutResult> Logout();

    /// <summary>Gives the account up.</summary>
    Task<PlatformWithdrawResult> Withdraw();

    /// <summary>Other accounts that can be linked on this device.</summary>
    IReadOnlyList<LinkingType> LinkingTypes { get; }

    IReadOnlyList<AccountLink> GetLinks();

    Task<LinkAccountResult> Link(LinkingType type);

    Task<DeleteLinkAccountResult> Unlink(LinkingType type);

    /// <summary>Rises when the terms change.</summary>
    int TermsVersion { get; }

    Task<PortalTermsAnswer> AskTerms();

    void ShowPage(EPortalPage page);

    /// <param name="useWebView">Whether the page should open within the game, where that is possible.</param>
    void ShowUrl(string url, bool useWebView);

    /// <param name="auto">Whether the game shows it by itself; the player has asked for it otherwise.</param>
    void ShowNotice(bool auto);

    string? GetRemoteSetting(string name);

    /// <summary>Whether the player may be called back, by day and by night; none when that isn't known.</summary>
    (bool Push, bool NightPush)? GetPushStatus();

    /// <returns>Whether it was done.</returns>
    Task<bool> SetPush(bool on);

    /// <inheritdoc cref="SetPush"/>
    Task<bool> SetNightPush(bool on);

    /// <returns>The id by which it can be cancelled; 0 when the device shows none.</returns>
    int ReserveNotification(DateTime localTime, string title, string message);

    void CancelNotification(string id);

    IReadOnlyList<PortalProduct>? GetProducts();

    /// <param name="productId">The store's name for what is bought.</param>
    /// <param name="uniqueId">The server's order.</param>
    /// <param name="extra">Comes back with the receipt.</param>
    void Purchase(string productId, string uniqueId, string serverId, string playerId, string extra, Action<PortalPurchase> callback);
}
