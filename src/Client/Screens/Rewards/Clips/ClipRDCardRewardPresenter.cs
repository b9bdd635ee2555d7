#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Clip_Dcard_Reward_Onyx")]
public sealed class ClipRDCardRewardPresenter : Presenter<List<int>, int, IObserver<int>, Observable<Unit>>
{
    [Part]
    private readonly ClipRewardRandomDraftCardActor cardActor = null!;

    [Part]
    private readonly Button? closeButton;

    protected override void OnSetup(List<int> value, int value2, IObserver<int> value3, Observable<Unit> onDone) =>
        throw new NotImplementedException();
}
