#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using R3;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Clip_RDrune_Reward")]
public sealed class ClipRDRuneRewardPresenter : Presenter<List<int>, int, IObserver<int>, Observable<Unit>>
{
    [Part]
    private readonly ClipRewardRandomDraftRuneActor? rdRuneActor;

    protected override void OnSetup(List<int> value, int value2, IObserver<int> value3, Observable<Unit> onDone) =>
        throw new NotImplementedException();
}
