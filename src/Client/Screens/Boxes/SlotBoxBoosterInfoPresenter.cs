#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotBoxBoosterInfoPresenter : Presenter
{
    [Part]
    private readonly TextSetter? timeText;

    protected override void OnSetup() => throw new NotImplementedException();
}
