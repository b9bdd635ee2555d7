#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class ClipRewardDraftRuneActor : ClipRewardRuneActor
{
    [Part]
    private readonly Button? leftRuneButton;

    [Part]
    private readonly Button? rightRuneButton;

    [Part]
    private readonly SlotRuneRewardPresenter? leftRunePresenter;

    [Part]
    private readonly ClipProgressPresenter? leftProgressPresenter;

    [Part]
    private readonly SceneObject? leftLockedRuneCountBar;

    [Part]
    private readonly Label? leftLockedRuneCountText;

    [Part]
    private readonly SlotRuneRewardPresenter? rightRunePresenter;

    [Part]
    private readonly ClipProgressPresenter? rightProgressPresenter;

    [Part]
    private readonly SceneObject? rightLockedRuneCountBar;

    [Part]
    private readonly Label? rightLockedRuneCountText;

    [Part]
    private readonly SceneObject? leftRuneNewMark;

    [Part]
    private readonly SceneObject? rightRuneNewMark;

    [Part]
    private readonly Button? leftRuneInfoButton;

    [Part]
    private readonly Button? rightRuneInfoButton;
}
