#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Tooltip_Prev_Rank")]
public sealed class TooltipPrevRankInfoPresenter : TooltipPresenter
{
    [Part]
    private readonly Label? rankReward1Text;

    [Part]
    private readonly Label? rankReward2Text;

    [Part]
    private readonly Label? rankReward3Text;

    protected override void OnSetup() => throw new NotImplementedException();
}
