#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Ranking_Battle_Previous")]
public sealed class WindowPrevSeasonCrownRankPresenter : WindowPresenter<int>
{
    [Part]
    private readonly ContentSeasonCrownRankPresenter? contentSeasonCrownRankPresenter;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
