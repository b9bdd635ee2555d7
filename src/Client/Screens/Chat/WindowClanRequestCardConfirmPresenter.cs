#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Clan_Request_Card_Confirm")]
public sealed class WindowClanRequestCardConfirmPresenter : Presenter<CardInfo, IObserver<bool>>
{
    [Part]
    private readonly SlotCardPresenter? slotCard;

    [Part]
    private readonly Button confirmButton = null!;

    protected override void OnSetup(CardInfo cardInfo, IObserver<bool> isSo) => throw new NotImplementedException();
}
