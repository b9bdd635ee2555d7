#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotDorozPassTierPresenter : Presenter<int, ITierLockSequenceModel>
{
    [Part]
    private readonly DorozPassTierIconSetter tierIconSetter = null!;

    [Part]
    private readonly StateActivator lockState = null!;

    [Part]
    private readonly Animator lockAnimator = null!;

    [Part]
    private readonly TextSetter? limitTimeText;

    [Part]
    private readonly Button soulUnlockButton = null!;

    [Part]
    private readonly StateActivator freeRewardState = null!;

    [Part]
    private readonly StateActivator passRewardState = null!;

    [Part]
    private readonly Button freeRewardButton = null!;

    [Part]
    private readonly Button passRewardButton = null!;

    [Part]
    private readonly SceneObject freeItemRoot = null!;

    [Part]
    private readonly SceneObject passItemRoot = null!;

    [Part]
    private readonly SlotEmoticonPresenter freeEmoticonItemRoot = null!;

    [Part]
    private readonly SlotEmoticonPresenter passEmoticonItemRoot = null!;

    [Part]
    private readonly ItemImageSetter freeItemImageSetter = null!;

    [Part]
    private readonly ItemImageSetter passItemImageSetter = null!;

    [Part]
    private readonly Label freeItemCountText = null!;

    [Part]
    private readonly Label passItemCountText = null!;

    [Part]
    private readonly SceneObject freeItemStrikeRoot = null!;

    [Part]
    private readonly SceneObject passItemStrikeRoot = null!;

    [Part]
    private readonly Label freeItemStrikeCountText = null!;

    [Part]
    private readonly Label passItemStrikeCountText = null!;

    [Part]
    private readonly TooltipTrigger freeRewardTooltip = null!;

    [Part]
    private readonly TooltipTrigger passRewardTooltip = null!;

    protected override void OnSetup(int value, ITierLockSequenceModel tierLockSequenceModel) => throw new NotImplementedException();
}
