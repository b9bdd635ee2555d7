#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class SlotChatSeasonGoldGiftPresenter : Presenter<ClanMessage>
{
    [Part]
    private readonly Image? seasonImage;

    [Part]
    private readonly Label? nickText;

    [Part]
    private readonly Label? rewardText;

    [Part]
    private readonly Button? dorozPassButton;

    [Part]
    private readonly Button receiveButton = null!;

    [Part]
    private readonly StateActivator? stateActivator;

    protected override void OnSetup(ClanMessage clanMessage) => throw new NotImplementedException();
}
