#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Clip_Drune_Reward")]
public sealed class ClipDRuneRewardPresenter : Presenter<int, int, int, IObserver<int>, Observable<Unit>>
{
    [Part]
    private readonly ClipRewardDraftRuneActor? clipRewardDraftRuneActor;

    [Part]
    private readonly ClipRewardDraftRuneActor? clipRewardDraftSpecialRuneActor;

    protected override void OnSetup(int value, int value2, int value3, IObserver<int> value4, Observable<Unit> onDone) =>
        throw new NotImplementedException();
}
