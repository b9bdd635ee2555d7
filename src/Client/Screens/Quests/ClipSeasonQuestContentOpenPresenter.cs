#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;

[ResourceKey("Clip_Season_Quest_Content_Open")]
public sealed class ClipSeasonQuestContentOpenPresenter : Presenter
{
    protected override void OnSetup() => throw new NotImplementedException();
}
