#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotRunePresenter : Presenter<int, ERuneType, ReadOnlyReactiveProperty<int>, ReadOnlyReactiveProperty<bool>>
{
    [Part]
    private readonly CardImageSetter? cardImageSetter;

    [Part]
    private readonly StateActivator typeStateActivator = null!;

    [Part]
    private readonly StateActivator runeStateActivator = null!;

    [Part]
    private readonly TextSetter? levelText;

    [Part]
    private readonly SoftMask cardImageGrayScaler = null!;

    protected override void OnSetup(
        int value,
        ERuneType runeType,
        ReadOnlyReactiveProperty<int> value2,
        ReadOnlyReactiveProperty<bool> isSo
    ) => throw new NotImplementedException();
}
