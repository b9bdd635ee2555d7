#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class ContentsSocialPresenter : Presenter
{
    [Part]
    private readonly ToggleGroup toggleGroup = null!;

    [Part]
    private readonly SceneObject clanToggleRoot = null!;

    [Part]
    private readonly SceneObject createToggleRoot = null!;

    [Part]
    private readonly SceneObject searchToggleRoot = null!;

    [Part]
    private readonly SceneObject friendToggleRoot = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
