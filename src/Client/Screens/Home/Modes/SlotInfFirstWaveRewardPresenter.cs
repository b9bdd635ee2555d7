#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotInfFirstWaveRewardPresenter : Presenter<int>
{
    [Part]
    private readonly Button? slotButton;

    [Part]
    private readonly TextSetter? waveText;

    [Part]
    private readonly Label? rewardText;

    [Part]
    private readonly StateActivator stateActivator = null!;

    [Part]
    private readonly TooltipTrigger? tooltipTrigger;

    [Part]
    private readonly SceneObject? redNode;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
