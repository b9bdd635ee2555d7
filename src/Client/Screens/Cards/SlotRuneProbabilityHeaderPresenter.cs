#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using SkiaSharp;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotRuneProbabilityHeaderPresenter : Presenter<ERuneType, int>
{
    [Part]
    private readonly TypeColor[] typeColors = [];

    [Part]
    private readonly TextSetter? typeNameText;

    [Part]
    private readonly Label? probabilityText;

    protected override void OnSetup(ERuneType runeType, int value) => throw new NotImplementedException();

    private sealed class TypeColor
    {
        [Part]
        private readonly ERuneType runeType;

        [Part]
        private readonly SKColor color;
    }
}
