#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Clip_Dcard_Reward_01")]
public sealed class ClipDCardRewardPresenter : Presenter<int, int, int, IObserver<int>, Observable<Unit>>
{
    [Part]
    private readonly ClipRewardDraftCardActor clipRewardDraftCardActor = null!;

    [Part]
    private readonly Button? closeButton;

    protected override void OnSetup(int value, int value2, int value3, IObserver<int> value4, Observable<Unit> onDone) =>
        throw new NotImplementedException();
}
