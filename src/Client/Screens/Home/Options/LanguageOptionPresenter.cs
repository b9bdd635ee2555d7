#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class LanguageOptionPresenter : Presenter
{
    [Part]
    private readonly Button? changeButton;

    [Part]
    private readonly Label? usingLanguageText;

    protected override void OnSetup() => throw new NotImplementedException();
}
