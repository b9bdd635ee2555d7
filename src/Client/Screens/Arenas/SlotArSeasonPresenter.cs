#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotArSeasonPresenter : Presenter<ReadOnlyReactiveProperty<bool>>
{
    [Part]
    private readonly TextSetterForTime? seasonEndTimeText;

    [Part]
    private readonly CanvasGroup? canvasGroup;

    protected override void OnSetup(ReadOnlyReactiveProperty<bool> isSo) => throw new NotImplementedException();
}
