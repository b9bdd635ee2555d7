#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotGameModePushRewardPresenter : Presenter<PushGameModeRewardModel>
{
    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly SlotRewardPresenter? slotRewardPresenter;

    [Part]
    private readonly StateActivator slotState = null!;

    protected override void OnSetup(PushGameModeRewardModel pushGameModeRewardModel) => throw new NotImplementedException();
}
