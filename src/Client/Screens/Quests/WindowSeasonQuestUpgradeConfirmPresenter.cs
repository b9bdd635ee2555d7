#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Season_Quest_Upgrade_Confirm")]
public sealed class WindowSeasonQuestUpgradeConfirmPresenter : Presenter<ISeasonQuestSequenceController>
{
    [Part]
    private readonly ButtonPurchasePresenter? purchasePresenter;

    [Part]
    private readonly TextSetter? timeText;

    protected override void OnSetup(ISeasonQuestSequenceController seasonQuestSequenceController) => throw new NotImplementedException();
}
