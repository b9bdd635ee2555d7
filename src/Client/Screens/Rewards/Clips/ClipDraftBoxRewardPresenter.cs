#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Clip_Box_Reward_Draft")]
public sealed class ClipDraftBoxRewardPresenter : Presenter<DraftBoxRewardInfo, IObserver<List<int>>, Observable<Unit>>
{
    [Part]
    private readonly SceneObject boxNode = null!;

    [Part]
    private readonly Animator animator = null!;

    [Part]
    private readonly SceneObject slotNode = null!;

    [Part]
    private readonly Button okButton = null!;

    [Part]
    private readonly ClipRewardExpActor expActor = null!;

    [Part]
    private readonly ClipRewardGameCoinActor gameCoinActor = null!;

    [Part]
    private readonly ClipRewardDraftCardActor draftCardActor = null!;

    [Part]
    private readonly ClipRewardDraftCardActor legendDraftCardActor = null!;

    [Part]
    private readonly SceneObject legendEffect = null!;

    [Part]
    private readonly float skipDelayLegendary;

    protected override void OnSetup(DraftBoxRewardInfo draftBoxRewardInfo, IObserver<List<int>> value, Observable<Unit> onDone) =>
        throw new NotImplementedException();
}
