#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Season_Quest_Change_Ad_Confirm")]
public sealed class WindowSeasonQuestChangeAdConfirmPresenter : Presenter<IObserver<EConfirmResult>>
{
    [Part]
    private readonly TextSetter? text;

    [Part]
    private readonly ConfirmBinder confirmBinder = null!;

    [Part]
    private readonly Button? adButton;

    [Part]
    private readonly Button? adSkipButton;

    protected override void OnSetup(IObserver<EConfirmResult> confirmResult) => throw new NotImplementedException();
}
