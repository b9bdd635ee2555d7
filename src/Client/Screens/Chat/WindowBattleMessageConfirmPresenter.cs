namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>The line that goes with an invitation to a battle. It is shown with the text id of its title.</summary>
[ResourceKey("Window_Battle_Message_Confirm")]
public sealed class WindowBattleMessageConfirmPresenter : Presenter<string, IObserver<WindowBattleMessageConfirmPresenter.Result>>
{
    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextInput messageInput = null!;

    /// <summary>Empties the line.</summary>
    [Part]
    private readonly Button cancelButton = null!;

    [Part]
    private readonly Button confirmButton = null!;

    /// <param name="Confirm">False when the player doesn't invite anybody after all.</param>
    public readonly record struct Result(bool Confirm, string Message);

    protected override void OnSetup(string titleSid, IObserver<Result> onDecided)
    {
        var answer = new OwedAnswer<Result>(onDecided).DisposeOnHide(this);
        titleText.SetText(titleSid);
        messageInput.ClearWith(cancelButton, this);
        messageInput.Text = LanguageConfig.CurrentTable.GetPattern("friend_request_contents_info", "");
        confirmButton
            .AsDecision()
            .Subscribe(_ =>
            {
                answer.OnNext(new Result(true, messageInput.Text));
                Hide();
            })
            .DisposeOnHide(this);
        messageInput.AskFirst(confirmButton, this);
    }
}
