#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotInfDailyWaveRewardPresenter : Presenter
{
    [Part]
    private readonly Button? slotButton;

    [Part]
    private readonly SlotRewardPresenter? slotRewardPresenter;

    [Part]
    private readonly TextSetter? waveText;

    [Part]
    private readonly StateActivator stateActivator = null!;

    [Part]
    private readonly TooltipTrigger? tooltipTrigger;

    protected override void OnSetup() => throw new NotImplementedException();
}
