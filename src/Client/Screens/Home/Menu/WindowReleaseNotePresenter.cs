#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Release_Note")]
public sealed class WindowReleaseNotePresenter : Presenter
{
    [Part]
    private readonly Label? contentText;

    [Part]
    private readonly Button? prevButton;

    [Part]
    private readonly Button? nextButton;

    protected override void OnSetup() => throw new NotImplementedException();
}
