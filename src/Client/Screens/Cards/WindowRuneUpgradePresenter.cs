#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Rune_Upgrade")]
public sealed class WindowRuneUpgradePresenter : Presenter<IRuneModel, EWindowCardInfoMode, IObserver<Unit>, bool>
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly StateActivator typeActivator = null!;

    [Part]
    private readonly SlotRuneLevelPresenter? slotRuneLevelPresenter;

    [Part]
    private readonly SlotRuneStatPresenter slotRuneStatPresenter = null!;

    [Part]
    private readonly ButtonPurchasePresenter? buttonPurchasePresenter;

    [Part]
    private readonly Button? okButton;

    [Part]
    private readonly Button cancelButton = null!;

    [Part]
    private readonly Button receiveButton = null!;

    [Part]
    private readonly SceneObject lockRoot = null!;

    [Part]
    private readonly AnimationEventCallbackAgent? mainAnimEventCallback;

    [Part]
    private readonly AnimationEventCallbackAgent? statAnimEventCallback;

    [Part]
    private readonly SceneObject levelUpEffectRoot = null!;

    [Part]
    private readonly SceneObject statEffectRoot = null!;

    protected override void OnSetup(IRuneModel runeModel, EWindowCardInfoMode windowCardInfoMode, IObserver<Unit> onDone, bool isSo) =>
        throw new NotImplementedException();
}
