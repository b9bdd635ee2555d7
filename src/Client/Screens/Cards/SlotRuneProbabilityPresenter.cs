#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotRuneProbabilityPresenter : Presenter<TextSetter.Setter, double>
{
    [Part]
    private readonly TextSetter? runeNameText;

    [Part]
    private readonly Label? probabilityText;

    protected override void OnSetup(TextSetter.Setter setter, double value) => throw new NotImplementedException();
}
