namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Where testers type an account of the game's own.</summary>
[ResourceKey("Window_VornLogin")]
public sealed class WindowVornLoginPresenter : Presenter<IVornLoginPresenterModel>
{
    private IVornLoginPresenterModel? model;
    private bool isLogging;

    [Part]
    private readonly Label? serverTypeText;

    [Part]
    private readonly TextInput? idInput;

    [Part]
    private readonly TextInput? passwordInput;

    [Part]
    private readonly Button? signUpButton;

    [Part]
    private readonly Button? loginButton;

    [Part]
    private readonly Button? cancelButton;

    protected override void OnSetup(IVornLoginPresenterModel argument)
    {
        model = argument;
        if (model is null)
        {
            Log.Error("-76250|IContentLoginModel is not ready.");
            return;
        }

        serverTypeText.SetTextIfNotNull(model.CurrentServerType);
        if (idInput != null)
            idInput.Text = model.LastAccount;
        if (passwordInput != null)
            passwordInput.Text = model.LastPassword;
        loginButton?.OnClick.Subscribe(_ => OnClickLogin(false)).DisposeOnHide(this);
        signUpButton?.OnClick.Subscribe(_ => OnClickLogin(true)).DisposeOnHide(this);
        if (idInput != null && passwordInput != null && loginButton != null)
        {
            idInput.OnSubmit.Subscribe(passwordInput, static (_, next) => next.Focus()).DisposeOnHide(this);
            passwordInput.SubmitWith(loginButton, this);
            (idInput.Text.Length == 0 ? idInput : passwordInput).Focus();
        }

        cancelButton?.OnClick.Subscribe(_ => OnClickCancel()).DisposeOnHide(this);
        this.OnHideAsObservable().Take(1).Subscribe(_ => OnClickCancel());
    }

    private void OnClickLogin(bool signUp)
    {
        if (isLogging || idInput is null || passwordInput is null || loginButton is null)
            return;

        if (idInput.Text.Length == 0)
            Log.Info("id is empty.");
        else if (passwordInput.Text.Length == 0)
            Log.Info("password is empty.");
        else
            HandOver(new(signUp ? EVornLoginRequestMethod.SignUp : EVornLoginRequestMethod.Login, idInput.Text, passwordInput.Text));
    }

    private void HandOver(VornLoginRequest request)
    {
        isLogging = true;
        try
        {
            Answer(request);
        }
        finally
        {
            isLogging = false;
        }

        Hide();
    }

    private void OnClickCancel()
    {
        Answer(new(EVornLoginRequestMethod.Cancel, "", ""));
        if (IsShow)
            Hide();
    }

    /// <summary>The model ends with the first answer.</summary>
    private void Answer(VornLoginRequest request)
    {
        if (model is { OnResult.IsDisposed: false } asked)
            asked.OnResult.OnNext(request);
    }
}
