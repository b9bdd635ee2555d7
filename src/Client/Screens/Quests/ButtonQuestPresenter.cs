#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class ButtonQuestPresenter : Presenter
{
    [Part]
    private readonly Button button = null!;

    [Part]
    private readonly Image questPointBoxImage = null!;

    [Part]
    private readonly BarImageScaler pointProgressBar = null!;

    [Part]
    private readonly Image completeProgressImage = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
