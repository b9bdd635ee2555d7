namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Asks whether to ask the clan for this card.</summary>
[ResourceKey("Window_Clan_Request_Card_Confirm")]
public sealed class WindowClanRequestCardConfirmPresenter : Presenter<CardInfo, IObserver<bool>>
{
    [Part]
    private readonly SlotCardPresenter slotCard = null!;

    [Part]
    private readonly Button confirmButton = null!;

    protected override void OnSetup(CardInfo card, IObserver<bool> onConfirmed)
    {
        var answer = new OwedAnswer<bool>(onConfirmed).DisposeOnHide(this);
        slotCard.HideOnHide(this).Show(card);
        confirmButton
            .AsDecision()
            .Subscribe(_ =>
            {
                answer.OnNext(true);
                Hide();
            })
            .DisposeOnHide(this);
    }
}
