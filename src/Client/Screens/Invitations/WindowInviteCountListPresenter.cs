#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class WindowInviteCountListPresenter : Presenter
{
    [Part]
    private readonly SlotInviteCountPresenter[] slotInviteCountPresenters = [];

    [Part]
    private readonly SceneObject dailyRewardRoot = null!;

    [Part]
    private readonly SlotRewardEmphasisPresenter dailyRewardSlot = null!;

    [Part]
    private readonly SceneObject dailyRewardLeftTimeRoot = null!;

    [Part]
    private readonly TextSetter dailyRewardLeftTimeText = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
