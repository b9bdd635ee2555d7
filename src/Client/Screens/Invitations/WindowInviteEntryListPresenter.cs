#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class WindowInviteEntryListPresenter : Presenter
{
    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SceneObject emptyRoot = null!;

    [Part]
    private readonly SlotRewardWithTextPresenter[] entryRewardPresenters = [];

    protected override void OnSetup() => throw new NotImplementedException();
}
