namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;

/// <summary>Lets the player put together a deck for one mode. It has no layout yet, so nobody sees it.</summary>
[ResourceKey("Window_Card_Setting")]
public sealed class WindowCardSettingPresenter : Presenter<ICardSettingPresenterModel, Action?>
{
    protected override void OnSetup(ICardSettingPresenterModel model, Action? onClickInfo) => throw new NotImplementedException();
}
