namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <summary>The boxes that victories have brought. One at a time unlocks, and another waits behind it.</summary>
public interface IContentVBoxModel
{
    /// <summary>0 for none.</summary>
    ReadOnlyReactiveProperty<int> UnlockingSlot { get; }

    ReadOnlyReactiveProperty<int> UnlockTimeU { get; }

    /// <inheritdoc cref="UnlockingSlot"/>
    ReadOnlyReactiveProperty<int> NextUnlockSlot { get; }

    /// <summary>Whether boxes unlock twice as fast for the moment.</summary>
    ReadOnlyReactiveProperty<bool> IsBoost { get; }

    /// <param name="slot">1 to 4.</param>
    IVBoxModel? GetVBoxModel(int slot);

    IReadOnlyList<IVBoxModel> GetVBoxModels();

    Task<bool> RequestVBoxUnlock(int slot);

    /// <param name="useGem">Opens it before its time.</param>
    /// <param name="adUnitId">So does an advert.</param>
    /// <returns>What was in it; none when the server refused.</returns>
    Task<List<ItemInfo>?> RequestVBoxOpen(int slot, bool useGem, string adUnitId);

    /// <summary>Whether the next victory brings no box.</summary>
    bool IsFull();

    /// <summary>Seconds until the box is open; none while none unlocks.</summary>
    Observable<float>? UnlockTimer { get; }

    /// <summary>Seconds until boxes unlock as slowly as ever.</summary>
    Observable<float>? BoostTimer { get; }

    ReadOnlyReactiveProperty<int> BoostEndTime { get; }
}

/// <inheritdoc cref="IContentVBoxModel"/>
public sealed class ContentVBoxModel : ModelBase, IContentVBoxModel
{
    private const int MostQuestions = 5;
    private static readonly TimeSpan QuestionBreak = TimeSpan.FromSeconds(1);

    private readonly RMVBox rmVBox;
    private readonly RMLastTimestamp rmLastTimestamp;
    private readonly ReactiveProperty<bool> isBoost = new();
    private readonly SerialDisposable timerDisposable = new();
    private readonly SerialDisposable boostTimerDisposable = new();

    public ContentVBoxModel(ServerResponseMap responseMap)
    {
        (rmVBox, rmLastTimestamp) = (responseMap.Get<RMVBox>(), responseMap.Get<RMLastTimestamp>());
        Add(timerDisposable);
        Add(boostTimerDisposable);
        rmVBox.OnInitComplete.SelectMany(_ => rmVBox.UnlockTimeU).Subscribe(CountDownUnlock).AddToModel(this);
        BoostEndTime.Subscribe(CountDownBoost).AddToModel(this);
    }

    public ReadOnlyReactiveProperty<int> UnlockingSlot => rmVBox.UnlockSlot;

    public ReadOnlyReactiveProperty<int> UnlockTimeU => rmVBox.UnlockTimeU;

    public ReadOnlyReactiveProperty<int> NextUnlockSlot => rmVBox.UnlockSlotNext;

    public ReadOnlyReactiveProperty<bool> IsBoost => isBoost;

    public Observable<float>? UnlockTimer { get; private set; }

    public Observable<float>? BoostTimer { get; private set; }

    public ReadOnlyReactiveProperty<int> BoostEndTime => rmLastTimestamp.BuffUnlockBoxTimeU;

    public IVBoxModel? GetVBoxModel(int slot) => isDisposed ? null : rmVBox.GetVBoxModel(slot);

    public IReadOnlyList<IVBoxModel> GetVBoxModels() => rmVBox.GetVBoxModels();

    public Task<bool> RequestVBoxUnlock(int slot) => new RequestVBoxUnlock(slot).RequestDone();

    public Task<List<ItemInfo>?> RequestVBoxOpen(int slot, bool useGem, string adUnitId) =>
        new RequestVBoxOpen(slot, useGem, adUnitId).RequestObtained();

    public bool IsFull() => rmVBox.InitComplete.CurrentValue && rmVBox.IsFull();

    /// <summary>Asks until the server has seen, too, that the box is open.</summary>
    public async void RequestVBoxInfo()
    {
        try
        {
            var slot = UnlockingSlot.CurrentValue;
            for (var i = 0; i < MostQuestions && slot > 0 && this.MayAsk() && UnlockingSlot.CurrentValue == slot; i++)
            {
                await new RequestVBoxInfo().InBackground().Request();
                await Task.Delay(QuestionBreak, Stage.Current.TimeProvider);
            }
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    protected override void OnDispose() => isBoost.Dispose();

    private void CountDownUnlock(int unlockTime)
    {
        timerDisposable.Disposable = null;
        var left = unlockTime - ApiServerTime.GetServerUnixTimestamp();
        if (left > 0)
        {
            var timer = Timer.TimerUntil(left).Publish();
            UnlockTimer = timer;
            timerDisposable.Disposable = Disposable.Combine(timer.Subscribe(static _ => { }, _ => RequestVBoxInfo()), timer.Connect());
        }
        else if (unlockTime > 0)
        {
            RequestVBoxInfo();
        }
        else
        {
            UnlockTimer = null;
        }
    }

    private void CountDownBoost(int end)
    {
        boostTimerDisposable.Disposable = null;
        var left = end - ApiServerTime.GetServerUnixTimestamp();
        isBoost.Value = left > 0;
        if (left <= 0)
            return;

        var timer = Timer.TimerUntil(left).Publish();
        BoostTimer = timer;
        boostTimerDisposable.Disposable = Disposable.Combine(timer.Subscribe(static _ => { }, _ => isBoost.Value = false), timer.Connect());
    }
}
