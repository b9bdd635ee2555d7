#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotGameModePushPresenter : Presenter
{
    [Part]
    private readonly TextSetter? timeTitleText;

    [Part]
    private readonly TextSetter timeText = null!;

    [Part]
    private readonly Button? matchButton;

    [Part]
    private readonly GrayScaleController matchButtonGrayScaleController = null!;

    [Part]
    private readonly SlotGameModePushRewardPresenter[] rewardSlots = [];

    [Part]
    private readonly SceneObject? surrenderLockTimeRoot;

    [Part]
    private readonly TextSetter surrenderLockRemainingTimeText = null!;

    [Part]
    private readonly SceneObject? unlockNode;

    [Part]
    private readonly SceneObject? lockNode;

    [Part]
    private readonly TextSetter? lockText;

    protected override void OnSetup() => throw new NotImplementedException();
}
