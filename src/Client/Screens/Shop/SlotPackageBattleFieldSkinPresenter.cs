#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotPackageBattleFieldSkinPresenter : Presenter<int>
{
    [Part]
    private readonly Image? skinImage;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
