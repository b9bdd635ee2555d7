namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Asks whether gems shall open a victory box before its time. It answers 1 for yes; the price falls while the player thinks.</summary>
[ResourceKey("Window_Victory_Box_Open_Confirm")]
public sealed class WindowBoxOpenNowPresenter : WindowPresenter<VBoxOpenNowParam, IObserver<int>>
{
    [Inject]
    private readonly IContentVBoxModel contentVBoxModel = null!;

    [Inject]
    private readonly TimeConverter timeConverter = null!;

    [Part]
    private readonly TextSetterForTime remainTimeText = null!;

    [Part]
    private readonly ButtonPurchasePresenter openNowButton = null!;

    [Part]
    private readonly Button cancelButton = null!;

    /// <summary>Says that boxes are faster now.</summary>
    [Part]
    private readonly SceneObject? boostBG;

    protected override void OnSetup(VBoxOpenNowParam box, IObserver<int> observer)
    {
        var answer = new OwedAnswer<int>(observer).DisposeOnHide(this);
        openNowButton.HideOnHide(this).Show(EGameCoinType.Gem, 0, TextSetter.FromSid("victory_box_open_now_btn"));
        openNowButton
            .BindToOnClick(() =>
            {
                answer.OnNext(1);
                Close();
                return Task.CompletedTask;
            })
            .DisposeOnHide(this);
        cancelButton.OnClick.Subscribe(this, static (_, window) => window.Close()).DisposeOnHide(this);
        if (boostBG is not null)
            contentVBoxModel.IsBoost.SubscribeToGameObjectActive(boostBG).DisposeOnHide(this);

        if (contentVBoxModel.UnlockingSlot.CurrentValue == box.Slot)
            contentVBoxModel.UnlockTimer.InSeconds().Subscribe(ShowTime, _ => OnUnlocked()).DisposeOnHide(this);
        else
            OfferWhole(box.TimeU);
    }

    /// <summary>A box that waits for its turn takes longer, and costs more, once boxes are no longer faster.</summary>
    private void OfferWhole(int seconds)
    {
        ShowTime(seconds);
        contentVBoxModel.IsBoost.Skip(1).Subscribe(_ => Hide()).DisposeOnHide(this);
    }

    private void ShowTime(int seconds)
    {
        remainTimeText.SetText(seconds);
        openNowButton.SetPrice(timeConverter.ConvertToGem(seconds));
    }

    /// <summary>There is nothing left to pay for.</summary>
    private void OnUnlocked()
    {
        remainTimeText.SetText(0);
        openNowButton.SetActive(false);
    }
}
