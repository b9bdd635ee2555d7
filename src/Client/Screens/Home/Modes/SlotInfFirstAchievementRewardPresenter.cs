#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotInfFirstAchievementRewardPresenter : Presenter
{
    [Part]
    private readonly SlotInfFirstWaveRewardPresenter[] slotWaveRewardPresenters = [];

    protected override void OnSetup() => throw new NotImplementedException();
}
