#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotRuneStatPresenter : Presenter<IRuneModel, ReadOnlyReactiveProperty<bool>, bool, EWindowCardInfoMode, bool>
{
    [Part]
    private readonly StateActivator runeTypeActivator = null!;

    [Part]
    private readonly Image statIconImage = null!;

    [Part]
    private readonly TextSetter statNameText = null!;

    [Part]
    private readonly TextSetter? statValueText;

    [Part]
    private readonly TooltipTrigger tooltipTrigger = null!;

    protected override void OnSetup(
        IRuneModel runeModel,
        ReadOnlyReactiveProperty<bool> isSo,
        bool isSo2,
        EWindowCardInfoMode windowCardInfoMode,
        bool isSo3
    ) => throw new NotImplementedException();
}
