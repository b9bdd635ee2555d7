#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotRuneLevelPresenter
    : Presenter<IRuneModel, ReadOnlyReactiveProperty<bool>, EWindowCardInfoMode, IObserver<Unit>, bool>
{
    [Part]
    private readonly TextSetter runeTypeNameText = null!;

    [Part]
    private readonly SlotRunePresenter? slotRunePresenter;

    [Part]
    private readonly StateActivator upgradeActivator = null!;

    [Part]
    private readonly StateActivator typeActivator = null!;

    [Part]
    private readonly Label? countText;

    [Part]
    private readonly Label? maxCountText;

    [Part]
    private readonly Image? upgradeProgress;

    [Part]
    private readonly TextSetter? lockText;

    [Part]
    private readonly Label? lockedRuneCountText;

    [Part]
    private readonly Button slotButton = null!;

    [Part]
    private readonly SlotNotiSetter? slotNotiSetter;

    [Part]
    private readonly SceneObject lockObject = null!;

    [Part]
    private readonly SceneObject noHaveObject = null!;

    [Part]
    private readonly SceneObject levelUpGaugeBar = null!;

    [Part]
    private readonly SceneObject lockedCountBar = null!;

    [Part]
    private readonly SlotRuneBoosterPresenter? slotRuneBoosterPresenter;

    protected override void OnSetup(
        IRuneModel runeModel,
        ReadOnlyReactiveProperty<bool> isSo,
        EWindowCardInfoMode windowCardInfoMode,
        IObserver<Unit> onDone,
        bool isSo2
    ) => throw new NotImplementedException();
}
