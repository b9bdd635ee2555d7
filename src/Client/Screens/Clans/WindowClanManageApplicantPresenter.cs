#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Clan_Manage_Applicant")]
public sealed class WindowClanManageApplicantPresenter : WindowPresenter
{
    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly TextSetter countText = null!;

    [Part]
    private readonly SceneObject emptyRoot = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
