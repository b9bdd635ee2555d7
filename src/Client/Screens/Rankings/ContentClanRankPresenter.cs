#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class ContentClanRankPresenter : Presenter
{
    [Part]
    private readonly TextSetterForTime? updateTimeText;

    [Part]
    private readonly SceneObject? loadingIndicator;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
