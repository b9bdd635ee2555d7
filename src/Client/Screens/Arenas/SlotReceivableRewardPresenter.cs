#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class SlotReceivableRewardPresenter : Presenter<tc_crown_reward>
{
    [Part]
    private readonly ItemImageSetter itemImageSetter = null!;

    protected override void OnSetup(tc_crown_reward tc_crown_reward) => throw new NotImplementedException();
}
