#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Contents_Clan_Search")]
public sealed class ContentsClanSearchPresenter : Presenter
{
    [Part]
    private readonly TextInput inputField = null!;

    [Part]
    private readonly Button cancelButton = null!;

    [Part]
    private readonly Button searchButton = null!;

    [Part]
    private readonly SceneObject resultRoot = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SceneObject emptyResultRoot = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
