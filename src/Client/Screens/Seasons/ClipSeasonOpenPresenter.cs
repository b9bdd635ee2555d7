namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;

/// <summary>Says goodbye to the last season and opens the new one. It has no layout yet, so nobody sees it.</summary>
[ResourceKey("Clip_Season_Open")]
public sealed class ClipSeasonOpenPresenter : Presenter<ISeasonModel>
{
    protected override void OnSetup(ISeasonModel seasonModel) => throw new NotImplementedException();
}
