namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <summary>
/// What stands in for the game-platform service on a device that has none: guests, pages in a line, and a shop that takes no money. Its
/// accounts only tell players apart on a server of this machine.
/// </summary>
public class LocalPortalService : IPortalService
{
    private const string LoginType = "PORTAL_LOGIN_TYPE";
    private const string GuestId = "PORTAL_GUEST_ID";
    private const string Push = "PORTAL_PUSH";
    private const string NightPush = "PORTAL_NIGHT_PUSH";
    private const string Unavailable = "portal_unavailable";

    private readonly Dictionary<string, IDisposable> calls = [];
    private int lastCall;

    public IReadOnlyList<string>? ConsentItems => null;

    public EPortalLoginType LastLoginType => (EPortalLoginType)Preferences.GetInt(LoginType);

    public int TermsVersion => 0;

    private static Context Services => Stage.Current.Contexts.Get(BootStrap.DefaultContext);

    private static Preferences Preferences => Services.CreateNow<Preferences>();

    /// <summary>Said before the game has its texts, too.</summary>
    private static string Refusal => LanguageConfig.InstanceAccess?.GetStaticLanguageTable()?.GetString(Unavailable) ?? "";

    public void Initialize() { }

    public Task<PlatformLoginResult> Login(EPortalLoginType type)
    {
        if (type != EPortalLoginType.Guest)
            return Task.FromResult(new PlatformLoginResult(EPlatformLoginResultType.Failure, "", "", Refusal));

        var preferences = Preferences;
        if (preferences.GetText(GuestId) is not { Length: > 0 } guest)
            preferences.Set(GuestId, guest = Guid.NewGuid().ToString("N"));
        preferences.Set(LoginType, (int)type);
        return Task.FromResult(new PlatformLoginResult(EPlatformLoginResultType.Success, guest, "", ""));
    }

    public Task<PlatformLogoutResult> Logout()
    {
        Preferences.Remove(LoginType);
        return Task.FromResult(new PlatformLogoutResult(true, ""));
    }

    public Task<PlatformWithdrawResult> Withdraw()
    {
        Preferences.Remove(LoginType);
        Preferences.Remove(GuestId);
        return Task.FromResult(new PlatformWithdrawResult(true, ""));
    }

    public virtual IReadOnlyList<LinkingType> LinkingTypes => [];

    public virtual IReadOnlyList<AccountLink> GetLinks() => [];

    public virtual Task<LinkAccountResult> Link(LinkingType type) => Task.FromResult(new LinkAccountResult(ELinkResult.FAILED, Refusal));

    public virtual Task<DeleteLinkAccountResult> Unlink(LinkingType type) => Task.FromResult(new DeleteLinkAccountResult(false, Refusal));

    public Task<PortalTermsAnswer> AskTerms() => Task.FromResult(new PortalTermsAnswer(true, true, true, ""));

    public void ShowPage(EPortalPage page) =>
        ShowLine(
            page switch
            {
                EPortalPage.Terms => "portal_terms",
                EPortalPage.Privacy => "portal_privacy",
                EPortalPage.Support => "portal_support",
                _ => "portal_refund",
            }
        );

    public void ShowUrl(string url, bool useWebView) => Device.OpenWebPage(url);

    public void ShowNotice(bool auto)
    {
        if (!auto)
            ShowLine("portal_notice");
    }

    public string? GetRemoteSetting(string name) => null;

    public (bool Push, bool NightPush)? GetPushStatus() => (Preferences.GetInt(Push, 1) > 0, Preferences.GetInt(NightPush, 1) > 0);

    public Task<bool> SetPush(bool on) => Remember(Push, on);

    public Task<bool> SetNightPush(bool on) => Remember(NightPush, on);

    /// <summary>A desktop shows nothing of a game that isn't running. While it runs unseen, its window calls.</summary>
    public int ReserveNotification(DateTime localTime, string title, string message)
    {
        var id = ++lastCall;
        calls[$"{id}"] = Observable
            .Interval(TimeSpan.FromSeconds(1)) // by the clock, for the machine may have slept
            .Where(_ => TimeUtility.TimestampToLocalDateTime(ApiServerTime.GetServerUnixTimestamp()) >= localTime)
            .Take(1)
            .Subscribe(_ => Stage.Current.Display.Call($"{title} – {message}"));
        return id;
    }

    public void CancelNotification(string id)
    {
        if (calls.Remove(id, out var call))
            call.Dispose();
    }

    public IReadOnlyList<PortalProduct> GetProducts()
    {
        if (Services.TryResolve<TableFacade>() is not { } tables)
            return [];

        var items = tables.GetTable<TableItem>();
        return
        [
            .. tables
                .GetTable<TableShopProduct>()
                .Where(row => items.GetItemCategory(row.price_id_item) == EItemCategory.cash)
                .Select(row => (Id: tables.GetMarketProductId(row.id_product), Row: row))
                .Where(static product => !string.IsNullOrEmpty(product.Id))
                .DistinctBy(static product => product.Id)
                .Select(static product => Describe(product.Id!, product.Row)),
        ];
    }

    public void Purchase(
        string productId,
        string uniqueId,
        string serverId,
        string playerId,
        string extra,
        Action<PortalPurchase> callback
    ) => Sell(productId, uniqueId, callback).FireAndForget();

    /// <summary>
    /// Tells the game's server that the order is paid: the game has asked the player already. The caller hears of it whatever happens.
    /// </summary>
    private async Task Sell(string productId, string orderId, Action<PortalPurchase> callback)
    {
        var answer = new PortalPurchase(EPortalPurchaseResult.Failed, ErrorMessage: Refusal);
        try
        {
            if (
                GetProducts().FirstOrDefault(product => product.ProductId == productId) is { } product
                && await new RequestShopBillingPay(orderId).RequestDone()
            )
                answer = new PortalPurchase(EPortalPurchaseResult.Success, product);
        }
        finally
        {
            callback(answer);
        }
    }

    private static Task<bool> Remember(string key, bool on)
    {
        Preferences.Set(key, on ? 1 : 0);
        return Task.FromResult(true);
    }

    private static void ShowLine(string sid) => Services.TryResolve<ISystemPopup>()?.ShowAsSid(sid, ESystemPopupType.Yes).FireAndForget();

    /// <summary>The price is in play money: none is taken.</summary>
    private static PortalProduct Describe(string id, tc_shop_product row)
    {
        var name = LanguageConfig.CurrentTable.GetOrErrorString(row.sid_name).Text;
        var price = row.price_cnt;
        return new(id, "inapp", $"{price}", price, price * 1_000_000L, "XTS", $"<sprite name=Banknote> {Numerals.Write(price)}", name, "");
    }
}
