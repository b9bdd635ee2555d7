namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <inheritdoc cref="ISystemPopup"/>
public sealed class SystemPopupRoot : Component, ISystemPopup, IBackButtonAction
{
    /// <summary>Behind a question's id they make those of its own answers.</summary>
    private const string OwnYes = "_yes";
    private const string OwnNo = "_no";

    private readonly List<Question> questions = [];
    private IDisposable? backKey;

    [Inject]
    private readonly IBackButtonProcessor backButtonProcessor = null!;

    [Part]
    private readonly SceneObject popup = null!;

    [Part]
    private readonly TextSetter text = null!;

    [Part]
    private readonly Button yesButton = null!;

    [Part]
    private readonly Button noButton = null!;

    /// <summary>The same two answers in the words of a question about giving something up: to keep it is the way forward.</summary>
    [Part]
    private readonly Button giveUpButton = null!;

    [Part]
    private readonly TextSetter giveUpText = null!;

    [Part]
    private readonly Button keepButton = null!;

    [Part]
    private readonly TextSetter keepText = null!;

    /// <summary>Stands alone where there is nothing to choose.</summary>
    [Part]
    private readonly Button confirmButton = null!;

    public Task<ESystemPopupResult> Show(TextSetter.Setter setter, ESystemPopupType type) => Show(setter, default, type);

    public Task<ESystemPopupResult> Show(TextSetter.Setter setter, CancellationToken cancellationToken, ESystemPopupType type) =>
        Ask(new Question(setter, type, true), cancellationToken);

    public Task<ESystemPopupResult> ShowAsSid(string sid, ESystemPopupType type) =>
        Ask(new Question(TextSetter.FromSid(sid), type, true), default);

    public Task ShowShutDownPopup(TextSetter.Setter setter) => Ask(new Question(setter, ESystemPopupType.Yes, false), default);

    bool IBackButtonAction.IsInFront => true;

    void IBackButtonAction.Action()
    {
        if (questions is [{ MayCancel: true }, ..])
            Answer(ESystemPopupResult.Cancel);
    }

    protected override void OnWake()
    {
        popup.SetActive(false);
        yesButton.AsDecision().Subscribe(this, static (_, root) => root.Answer(ESystemPopupResult.Yes));
        noButton.AsDecision().Subscribe(this, static (_, root) => root.Answer(ESystemPopupResult.No));
        giveUpButton.AsDecision().Subscribe(this, static (_, root) => root.Answer(ESystemPopupResult.Yes));
        keepButton.AsDecision().Subscribe(this, static (_, root) => root.Answer(ESystemPopupResult.No));
        confirmButton.AsDecision().Subscribe(this, static (_, root) => root.Answer(ESystemPopupResult.Yes));
    }

    /// <summary>Nobody waits for ever.</summary>
    protected override void OnDestroy()
    {
        backKey?.Dispose();
        foreach (var question in questions.ToArray())
            question.Result.TrySetResult(ESystemPopupResult.Cancel);
    }

    private static bool HasOwnAnswers(string? sid) => LanguageConfig.CurrentTable?.GetStringOrDefault(sid + OwnNo, "") is { Length: > 0 };

    private async Task<ESystemPopupResult> Ask(Question question, CancellationToken cancellationToken)
    {
        cancellationToken.ThrowIfCancellationRequested();
        questions.Add(question);
        if (questions.Count == 1)
            ShowFirst();
        using (cancellationToken.Register(() => question.Result.TrySetCanceled(cancellationToken)))
        {
            try
            {
                return await question.Result.Task;
            }
            catch (OperationCanceledException)
            {
                Remove(question);
                throw;
            }
        }
    }

    private void Answer(ESystemPopupResult result)
    {
        if (questions is not [var answered, ..])
            return;

        Remove(answered);
        answered.Result.TrySetResult(result);
    }

    private void Remove(Question question)
    {
        var isShown = questions is [var first, ..] && first == question;
        questions.Remove(question);
        if (isShown && !IsDestroyed)
            ShowFirst();
    }

    private void ShowFirst()
    {
        backKey?.Dispose();
        popup.SetActive(false);
        if (questions is not [var question, ..])
            return;

        text.Set(question.Setter);
        var isChoice = question.Type == ESystemPopupType.YesNo;
        var hasOwnAnswers = isChoice && HasOwnAnswers(text.Sid);
        yesButton.SetActive(isChoice && !hasOwnAnswers);
        noButton.SetActive(isChoice && !hasOwnAnswers);
        giveUpButton.SetActive(hasOwnAnswers);
        keepButton.SetActive(hasOwnAnswers);
        confirmButton.SetActive(!isChoice);
        if (hasOwnAnswers)
        {
            giveUpText.SetText(text.Sid + OwnYes);
            keepText.SetText(text.Sid + OwnNo);
        }

        popup.SetActive(true);
        backKey = backButtonProcessor.Register(this);
    }

    /// <param name="MayCancel">Whether the back key is an answer.</param>
    private sealed record Question(TextSetter.Setter Setter, ESystemPopupType Type, bool MayCancel)
    {
        public TaskCompletionSource<ESystemPopupResult> Result { get; } = new();
    }
}
