namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>Lets the player type the letters of a picture. It answers whether they could.</summary>
[ResourceKey("Window_Captcha")]
public sealed class WindowCaptchaPresenter : WindowPresenter<IObserver<bool>>
{
    private static readonly TimeSpan RefreshBreak = TimeSpan.FromSeconds(1);

    private readonly ReactiveProperty<string> typed = new("");
    private int tryCount;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IGameEventLogger gameEventLogger = null!;

    [Part]
    private readonly CaptchaImageSetter captchaImageSetter = null!;

    [Part]
    private readonly Button refreshButton = null!;

    [Part]
    private readonly Label inputText = null!;

    [Part]
    private readonly Button clearButton = null!;

    [Part]
    private readonly Button okButton = null!;

    /// <summary>At least as many as the picture has letters.</summary>
    [Part]
    private readonly Button[] letterButtons = [];

    protected override void OnSetup(IObserver<bool> onResult)
    {
        var answer = new OwedAnswer<bool>(onResult).DisposeOnHide(this);
        var isPassed = false;
        tryCount = 0;
        GenerateKey();
        refreshButton.BindToOnClick(() => Refresh(Showing)).DisposeOnHide(this);
        foreach (var button in letterButtons)
            button.OnClick.Subscribe(_ => Type(LetterOf(button).Text)).DisposeOnHide(this);
        var okLook = okButton.Object.GetOrAddComponent<GrayScaleController>();
        typed
            .Subscribe(text =>
            {
                inputText.Text = text;
                clearButton.SetActive(text.Length > 0);
                okLook.SetGrayScale(text.Length < CaptchaImageSetter.KeyLength);
            })
            .DisposeOnHide(this);
        clearButton.OnClick.Subscribe(_ => typed.Value = "").DisposeOnHide(this);
        okButton
            .OnClick.Where(_ => Check())
            .Subscribe(_ =>
            {
                isPassed = true;
                answer.OnNext(true);
                Hide();
            })
            .DisposeOnHide(this);
        Disposable
            .Create(() =>
            {
                if (!isPassed)
                    LogTry(EGameEventKey.CAPTCHA_CANCEL);
            })
            .DisposeOnHide(this);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        typed.Dispose();
    }

    private static Label LetterOf(Button button) => button.Object.GetComponent<Label>()!;

    /// <summary>A new picture, and its letters among others on the buttons.</summary>
    private void GenerateKey()
    {
        var puzzle = captchaImageSetter.Generate();
        char[] needed = [.. puzzle.Key.Distinct()];
        char[] others = [.. puzzle.Candidates];
        Random.Shared.Shuffle(others);
        char[] letters = [.. needed, .. others.Take(letterButtons.Length - needed.Length)];
        Random.Shared.Shuffle(letters);
        foreach (var (place, button) in letterButtons.Index())
            LetterOf(button).Text = place < letters.Length ? $"{letters[place]}" : "";
        typed.Value = "";
    }

    private void Type(string letter)
    {
        if (typed.Value.Length < CaptchaImageSetter.KeyLength)
            typed.Value += letter;
    }

    private bool Check()
    {
        tryCount++;
        if (typed.Value.Length < CaptchaImageSetter.KeyLength)
        {
            systemMessage.ShowMessage("enter_security_code_msg");
            return false;
        }

        var isRight = typed.Value == captchaImageSetter.Key;
        LogTry(isRight ? EGameEventKey.CAPTCHA_SUCCESS : EGameEventKey.CAPTCHA_FAIL);
        if (!isRight)
        {
            systemMessage.ShowMessage("wrong_code_msg");
            GenerateKey();
        }

        return isRight;
    }

    /// <summary>The button rests for a moment: pictures are no slide show.</summary>
    private Task Refresh(CancellationToken showing)
    {
        GenerateKey();
        return Task.Delay(RefreshBreak, Stage.TimeProvider, showing);
    }

    private void LogTry(EGameEventKey eventKey) =>
        gameEventLogger.LogEvent(eventKey, gameEventLogger.MakeDefaultParam().AddKeyValue("captchaTryCount", $"{tryCount}"));
}
