#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Season_Quest_Complete_Confirm")]
public sealed class WindowSeasonQuestCompleteConfirmPresenter
    : Presenter<IObserver<WindowSeasonQuestCompleteConfirmPresenter.ECompleteConfirmResult>>
{
    [Part]
    private readonly ButtonPurchasePresenter? purchaseByGemButton;

    [Part]
    private readonly ButtonPurchasePresenter? purchaseByGoldButton;

    protected override void OnSetup(IObserver<WindowSeasonQuestCompleteConfirmPresenter.ECompleteConfirmResult> completeConfirmResult) =>
        throw new NotImplementedException();

    public enum ECompleteConfirmResult { }
}
