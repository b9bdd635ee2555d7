#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Clip_Season_Quest_Complete")]
public sealed class ClipSeasonQuestCompletePresenter : Presenter<int>
{
    [Part]
    private readonly Label tierText = null!;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
