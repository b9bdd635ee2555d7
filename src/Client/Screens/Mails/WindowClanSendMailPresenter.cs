namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Lets a leader write to the whole clan. It is shown with the time of the last such mail, for there is a pause between two.</summary>
[ResourceKey("Window_Clan_Send_Mail")]
public sealed class WindowClanSendMailPresenter : Presenter<ReadOnlyReactiveProperty<int>, IObserver<SendMailInfo>>
{
    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Part]
    private readonly TextInput titleInput = null!;

    [Part]
    private readonly TextInput messageInput = null!;

    [Part]
    private readonly Button sendButton = null!;

    [Part]
    private readonly SceneObject leftTimeRoot = null!;

    [Part]
    private readonly TextSetterForTime leftTimeText = null!;

    private bool IsEmpty => string.IsNullOrWhiteSpace(titleInput.Text) || string.IsNullOrWhiteSpace(messageInput.Text);

    /// <summary>The clan has it. What was refused stays, for the next try.</summary>
    public void Forget(SendMailInfo sent)
    {
        if ((titleInput.Text, messageInput.Text) == (sent.Title, sent.Message))
            titleInput.Text = messageInput.Text = "";
    }

    protected override void OnSetup(ReadOnlyReactiveProperty<int> lastTime, IObserver<SendMailInfo> onWritten)
    {
        var answer = new OwedAnswer<SendMailInfo>(onWritten).DisposeOnHide(this);
        var secondsLeft = lastTime
            .CombineLatest(
                timeModel.CurServerTimeStampObservable,
                static (last, now) => Math.Max(last + ClanUtility.LeaderSendMailCoolTimeSec - now, 0)
            )
            .ToReadOnlyReactiveProperty()
            .DisposeOnHide(this);
        secondsLeft.Subscribe(ShowTimeLeft).DisposeOnHide(this);
        Observable
            .Merge(titleInput.OnChange, messageInput.OnChange)
            .Prepend("")
            .CombineLatest(secondsLeft, (_, seconds) => seconds > 0 || IsEmpty)
            .DistinctUntilChanged()
            .Subscribe(sendButton.Object, static (isLocked, button) => button.SetGrayScale(isLocked))
            .DisposeOnHide(this);
        titleInput.OnSubmit.Subscribe(messageInput, static (_, next) => next.Focus()).DisposeOnHide(this);
        (titleInput.Text.Length == 0 ? titleInput : messageInput).Focus();
        sendButton.AsDecision().Subscribe(_ => Send(answer, secondsLeft.CurrentValue > 0)).DisposeOnHide(this);
    }

    private void ShowTimeLeft(int seconds)
    {
        leftTimeText.SetText(seconds);
        leftTimeRoot.SetActive(seconds > 0);
    }

    private void Send(IObserver<SendMailInfo> answer, bool isTooEarly)
    {
        if (isTooEarly || IsEmpty)
        {
            systemMessage.ShowMessage(isTooEarly ? "clan_mail_cooltime_msg" : "clan_mail_cannot_send_msg");
            return;
        }

        answer.OnNext(new SendMailInfo { Title = titleInput.Text, Message = messageInput.Text });
        Hide();
    }
}
