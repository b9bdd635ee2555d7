namespace Vorn.Tiel.Model;

using System.Globalization;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Reminds the player of an event's offer, now and then.</summary>
public interface IEventPurchaseAdProcessor
{
    /// <summary>Ends when the player has closed it, or at once when it isn't time yet.</summary>
    Task ShowEventPurchaseAd();

    /// <summary>Lets as much time pass before the next one as if it had been shown now.</summary>
    void Postpone();
}

/// <inheritdoc cref="IEventPurchaseAdProcessor"/>
public sealed class EventPurchaseAdProcessor(
    IUserInfo userInfo,
    IEventPurchaseModel eventPurchaseModel,
    RootCanvasPresenterFactory rootCanvasPresenterFactory,
    Preferences preferences
) : ModelBase, IEventPurchaseAdProcessor
{
    /// <summary>In server time; each player of this device has their own.</summary>
    private int LastShowTime
    {
        get => preferences.GetInt(Key);
        set => preferences.Set(Key, value);
    }

    private string Key => string.Create(CultureInfo.InvariantCulture, $"{userInfo.UserId}_LAST_SHOW_EVENT_PURCHASE_AD_TIME");

    public async Task ShowEventPurchaseAd()
    {
        var now = ApiServerTime.GetServerUnixTimestamp();
        if (eventPurchaseModel.EventPurchase.CurrentValue is not { } offer || LastShowTime + offer.period_popup >= now)
            return;

        if (await rootCanvasPresenterFactory.Open<WindowEventPurchaseAdPresenter>(window => window.Show(offer)) is not { } ad)
            return;

        Postpone();
        await ad.OnHideAsObservable().FirstAsync();
    }

    public void Postpone() => LastShowTime = ApiServerTime.GetServerUnixTimestamp();
}
