namespace Vorn.Tiel.UI;

using System;

/// <summary>The season's pass is open now.</summary>
[ResourceKey("Clip_Doroz_Pass_Unlock_Purchase")]
public sealed class ClipDorozPassUnlockPurchasePresenter : EmptyPresenter;

/// <summary>The large one is.</summary>
[ResourceKey("Clip_Doroz_Pass_Plus_Unlock_Purchase")]
public sealed class ClipDorozPassPlusUnlockPurchasePresenter : EmptyPresenter;

/// <summary>Praises the pass that rewards levels. It has no layout yet, so nobody sees it.</summary>
[ResourceKey("Window_Level_Pass_AD")]
public sealed class WindowLevelPassAdPresenter : Presenter<IObserver<EConfirmResult>>
{
    protected override void OnSetup(IObserver<EConfirmResult> answer) => throw new NotImplementedException();
}
