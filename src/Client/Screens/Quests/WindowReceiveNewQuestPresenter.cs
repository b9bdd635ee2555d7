#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Quest_Receive_Confirm")]
public sealed class WindowReceiveNewQuestPresenter : WindowPresenter
{
    [Part]
    private readonly Button? cancelButton;

    [Part]
    private readonly ButtonPurchasePresenter? receiveButton;

    [Part]
    private readonly TextSetterForTime remainTimeText = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
