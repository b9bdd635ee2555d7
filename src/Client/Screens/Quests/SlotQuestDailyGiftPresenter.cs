#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotQuestDailyGiftPresenter : Presenter
{
    [Part]
    private readonly SlotQuestRewardPresenter[] slotQuestRewardPresenters = [];

    [Part]
    private readonly SceneObject timerNode = null!;

    [Part]
    private readonly TextSetterForTime remainTimeUntilRefreshText = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
