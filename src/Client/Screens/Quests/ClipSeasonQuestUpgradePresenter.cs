#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;

[ResourceKey("Clip_Season_Quest_Upgrade")]
public sealed class ClipSeasonQuestUpgradePresenter : Presenter
{
    protected override void OnSetup() => throw new NotImplementedException();
}
