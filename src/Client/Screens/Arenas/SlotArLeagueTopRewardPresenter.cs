#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotArLeagueTopRewardPresenter : SlotArBandPresenterBase
{
    [Part]
    private readonly TextSetter? leagueTopRewardTitleText;

    protected override void OnSetup(tc_band tc_band) => throw new NotImplementedException();
}
