#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Battle_Message_Confirm")]
public sealed class WindowBattleMessageConfirmPresenter : Presenter<string, IObserver<WindowBattleMessageConfirmPresenter.Result>>
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly TextInput messageInput = null!;

    [Part]
    private readonly Button? cancelButton;

    [Part]
    private readonly Button? confirmButton;

    protected override void OnSetup(string text, IObserver<WindowBattleMessageConfirmPresenter.Result> result) =>
        throw new NotImplementedException();

    public enum Result { }
}
