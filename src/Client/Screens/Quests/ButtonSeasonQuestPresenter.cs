#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class ButtonSeasonQuestPresenter : Presenter
{
    [Part]
    private readonly Button button = null!;

    [Part]
    private readonly SceneObject emphasisRoot = null!;

    [Part]
    private readonly Label tierText = null!;

    [Part]
    private readonly SceneObject gaugeRoot = null!;

    [Part]
    private readonly BarImageScaler? gauge;

    [Part]
    private readonly Label? gaugeText;

    [Part]
    private readonly SceneObject gaugeFullRoot = null!;

    [Part]
    private readonly SceneObject timeRoot = null!;

    [Part]
    private readonly TextSetter timeText = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
