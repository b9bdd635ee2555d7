#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class SlotLuckyCardPresenter : Presenter<int, int, bool>
{
    [Part]
    private readonly CardImageSetter? cardImageSetter;

    [Part]
    private readonly Label? cardCountText;

    [Part]
    private readonly CardGradeActivator? cardGradeActivator;

    protected override void OnSetup(int value, int value2, bool isSo) => throw new NotImplementedException();
}
