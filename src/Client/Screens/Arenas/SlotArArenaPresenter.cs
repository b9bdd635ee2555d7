#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;

public sealed class SlotArArenaPresenter : SlotArArenaPresenterBase
{
    protected override void OnSetup(tc_band tc_band) => throw new NotImplementedException();
}
