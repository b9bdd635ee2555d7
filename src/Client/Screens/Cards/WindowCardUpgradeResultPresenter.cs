#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class WindowCardUpgradeResultPresenter : Presenter<CardInfo, IEnumerable<IRuneModel>>
{
    [Part]
    private readonly TextSetter nameText = null!;

    [Part]
    private readonly TextSetter prevLevel = null!;

    [Part]
    private readonly TextSetter currLevel = null!;

    [Part]
    private readonly SceneObject normalRoot = null!;

    [Part]
    private readonly TextSetter cardCountText = null!;

    [Part]
    private readonly SceneObject levelUpRoot = null!;

    [Part]
    private readonly TextSetter levelUpCardCountText = null!;

    [Part]
    private readonly Image cardCountProgress = null!;

    [Part]
    private readonly SceneObject maxRoot = null!;

    [Part]
    private readonly Label maxLevelCardCountText = null!;

    [Part]
    private readonly ButtonPurchasePresenter upgradeButton = null!;

    [Part]
    private readonly Area slotNode = null!;

    [Part]
    private readonly SceneObject levelUpUIRoot = null!;

    [Part]
    private readonly Button okButton = null!;

    [Part]
    private readonly Area expEmitTransform = null!;

    protected override void OnSetup(CardInfo cardInfo, IEnumerable<IRuneModel> runeModel) => throw new NotImplementedException();
}
