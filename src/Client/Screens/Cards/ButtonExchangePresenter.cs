#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class ButtonExchangePresenter : Presenter<EObtainerType, string, Observable<int>>
{
    [Part]
    private readonly TextSetter? buttonText;

    [Part]
    private readonly Label? countText;

    [Part]
    private readonly Area collector = null!;

    [Part]
    private readonly Animator? feedBackAnimator;

    [Part]
    private readonly StateActivator stateActivator = null!;

    protected override void OnSetup(EObtainerType obtainerType, string text, Observable<int> value) => throw new NotImplementedException();
}
