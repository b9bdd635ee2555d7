#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotLanguagePresenter : Presenter<ELanguageCode>
{
    [Part]
    private readonly Button? button;

    [Part]
    private readonly StateActivator? selectActivator;

    [Part]
    private readonly Label? languageNameText;

    protected override void OnSetup(ELanguageCode languageCode) => throw new NotImplementedException();
}
