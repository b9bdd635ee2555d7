namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Adverts;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// Brings other offers for an advert, or at once for players who needn't watch any. It rests for a while after each time, or for the day once it
/// was used too often. The piece <c>Refresh</c> draws it.
/// </summary>
[JoinsParts("Refresh")]
public sealed class ButtonRefresh : Component
{
    private bool isResting;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly IPrivilegeModel privilegeModel = null!;

    [Inject]
    private readonly AdvertRewards advertRewards = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Part]
    private readonly Button button = null!;

    /// <summary>"ad" or "skip".</summary>
    [Part]
    private readonly StateActivator stateActivator = null!;

    [Part]
    private readonly GrayScaleController grayScaleController = null!;

    /// <summary>How long it rests.</summary>
    [Part]
    private readonly TextSetterForTime timeText = null!;

    /// <summary>How often it can still be used today.</summary>
    [Part]
    private readonly TextSetter countText = null!;

    /// <summary>Lets it rest for some seconds after each time.</summary>
    /// <param name="lastTime">In server time; 0 for never.</param>
    /// <param name="shown">Which offers the player sees. New ones that come during the advert stay.</param>
    /// <param name="request">Asks the server for others than those, with the unit of the advert.</param>
    public IDisposable SetTimer(
        AdvertOffer offer,
        Observable<int> lastTime,
        int coolTime,
        ReadOnlyReactiveProperty<int> shown,
        Func<string, int, Task<bool>> request
    )
    {
        countText.SetActive(false);
        var end = lastTime.Select(last => last > 0 ? last + coolTime : 0);
        return Disposable.Combine(
            Bind(offer, shown, request),
            timeText.CountDownTo(end, timeModel),
            timeModel
                .CurServerTimeStampObservable.CombineLatest(end, static (now, end) => now <= end)
                .DistinctUntilChanged()
                .Subscribe(this, static (rests, refresh) => refresh.Rest(rests))
        );
    }

    /// <summary>Lets it rest until the next day once it was used so often.</summary>
    /// <param name="used">How often it was used today.</param>
    /// <inheritdoc cref="SetTimer"/>
    public IDisposable SetCount(
        AdvertOffer offer,
        ReadOnlyReactiveProperty<int> used,
        int most,
        ReadOnlyReactiveProperty<int> shown,
        Func<string, int, Task<bool>> request
    ) =>
        Disposable.Combine(
            Bind(offer, shown, request),
            timeText.CountDownTo(timeModel.NextUserDayStartTimestamp, timeModel),
            used.Subscribe(count =>
            {
                countText.SetTextFormat("shop_purchase_available", most - count, most);
                countText.SetActive(count < most);
                Rest(count >= most);
            })
        );

    private IDisposable Bind(AdvertOffer offer, ReadOnlyReactiveProperty<int> shown, Func<string, int, Task<bool>> request) =>
        Disposable.Combine(
            button.BindToOnClick(() => Refresh(offer, shown.CurrentValue, request)),
            privilegeModel.AdSkip.Subscribe(stateActivator, static (skips, state) => state.SetState(skips ? "skip" : "ad"))
        );

    private Task Refresh(AdvertOffer offer, int shown, Func<string, int, Task<bool>> request)
    {
        if (!isResting)
            return privilegeModel.AdSkip.CurrentValue
                ? advertRewards.SkipAdvert(offer, unit => request(unit, shown))
                : advertRewards.Watch(offer, unit => request(unit, shown));

        systemMessage.ShowMessage("shop_daily_ad_refresh_msg");
        return Task.CompletedTask;
    }

    private void Rest(bool rests)
    {
        isResting = rests;
        timeText.SetActiveIfNotNull(rests);
        grayScaleController.SetGrayScale(rests);
    }
}
