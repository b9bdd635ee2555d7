namespace Vorn.Tiel.UI;

using System;

/// <summary>Tells what a season brings. It has no layout yet, so nobody sees it.</summary>
[ResourceKey("Window_Season_News")]
public sealed class WindowSeasonNewsPresenter : Presenter<int, bool>
{
    protected override void OnSetup(int season, bool showFx) => throw new NotImplementedException();
}
