namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public enum EConfirmResult
{
    /// <summary>Closed without an answer.</summary>
    Cancel = 0,
    No = 1,
    Yes = 2,
    Extra1 = 3,
    Extra2 = 4,
    Extra3 = 5,
}

/// <summary>The buttons that answer a window's question.</summary>
[JoinsParts("row")]
public sealed class ConfirmBinder : Component
{
    [Part]
    private readonly Button? noButton;

    [Part]
    private readonly Button? yesButton;

    [Part]
    private readonly Button[]? extraButtons;

    /// <summary>Hands the first answer to the subject, ends it, and hides the presenter.</summary>
    public void Bind(PresenterBase presenter, IObserver<EConfirmResult> subject)
    {
        var answer = new OwedAnswer<EConfirmResult>(subject).DisposeOnHide(presenter);
        BindTo(noButton, EConfirmResult.No);
        BindTo(yesButton, EConfirmResult.Yes);
        for (var i = 0; i < extraButtons?.Length; i++)
            BindTo(extraButtons[i], EConfirmResult.Extra1 + i);

        void BindTo(Button? button, EConfirmResult result) =>
            button
                ?.AsDecision()
                .Subscribe(_ =>
                {
                    answer.OnNext(result);
                    answer.OnCompleted();
                    presenter.Hide();
                })
                .DisposeOnHide(presenter);
    }
}
