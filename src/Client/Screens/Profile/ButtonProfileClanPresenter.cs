#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class ButtonProfileClanPresenter : Presenter<IProfilePresenterModel>
{
    [Part]
    private readonly Button? button;

    [Part]
    private readonly ClanImageSetter? clanImageSetter;

    [Part]
    private readonly TextSetter? clanNameText;

    [Part]
    private readonly TextSetter? memberGradeText;

    [Part]
    private readonly Label? crownText;

    protected override void OnSetup(IProfilePresenterModel profilePresenterModel) => throw new NotImplementedException();
}
