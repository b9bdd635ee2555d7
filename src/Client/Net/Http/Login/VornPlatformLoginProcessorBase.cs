namespace Vorn.Tiel.Http;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;

public enum EVornLoginRequestMethod
{
    Login = 0,
    SignUp = 1,
    Cancel = 2,
}

/// <summary>What the player has typed into the login window.</summary>
public readonly record struct VornLoginRequest(EVornLoginRequestMethod Method, string Account, string Password)
{
    public override string ToString() => $"{Method} {Account}";
}

/// <summary>What the login window shows, and where it leaves its answer.</summary>
public interface IVornLoginPresenterModel
{
    /// <summary>The server that was chosen for this run.</summary>
    string CurrentServerType { get; }

    string LastAccount { get; }

    /// <summary>Empty where the device has no safe place for a password.</summary>
    string LastPassword { get; }

    Subject<VornLoginRequest> OnResult { get; }
}

/// <summary>Logs in with an account of the game's own: an id and a password, typed into a window.</summary>
public abstract class VornPlatformLoginProcessorBase(Preferences preferences) : IPlatformLoginProcessor
{
    private const string PrefKeyLastLoginAccount = "LAST_LOGIN_ACCOUNT";

    public int PlatformId => (int)AuthProcessor.EPlatformLoginType.Vorn;

    /// <summary>The account is remembered even if the servers refuse it.</summary>
    public async Task<PlatformLoginResult> LoginPlatform()
    {
        using var model = new VornLoginPresenterModel(preferences.GetText(PrefKeyLastLoginAccount));
        try
        {
            var request = await GetLoginRequestInfo(model);
            if (request.Method == EVornLoginRequestMethod.Cancel)
                return new(EPlatformLoginResultType.Cancel, "", "", "");

            preferences.Set(PrefKeyLastLoginAccount, request.Account);
            return await RequestLogin(request.Account, request.Password, request.Method == EVornLoginRequestMethod.SignUp);
        }
        catch (Exception e)
        {
            return Fail(e.Message);
        }
    }

    public Task<PlatformLogoutResult> LogoutPlatform() =>
        Task.FromResult(new PlatformLogoutResult(false, "Vorn Platform is not supported Logout function."));

    public Task<PlatformWithdrawResult> WithdrawPlatform() => Task.FromResult(new PlatformWithdrawResult(true, ""));

    /// <summary>Shows the window and gives what the player answers first.</summary>
    protected abstract Task<VornLoginRequest> GetLoginRequestInfo(IVornLoginPresenterModel model);

    private static async Task<PlatformLoginResult> RequestLogin(string account, string password, bool signUp)
    {
        var accountId = signUp ? await RequestPlatformSignUp(account, password) : await RequestPlatformLogin(account, password);
        if (accountId.Length > 0)
            return new(EPlatformLoginResultType.Success, accountId, "", "");

        if (!signUp)
        {
            Log.Warning("-76024|RequestPlatformLogin failed.");
            return Fail("login 실패");
        }

        Log.Error("-76023|RequestPlatformSignUp failed.");
        return Fail("signup 실패");
    }

    /// <summary>The account's id on the servers; the empty text when they refuse.</summary>
    private static Task<string> RequestPlatformLogin(string id, string password) => GetAccountId(new PlatformLoginRequest(id, password));

    /// <inheritdoc cref="RequestPlatformLogin"/>
    private static Task<string> RequestPlatformSignUp(string id, string password) => GetAccountId(new PlatformSignUpRequest(id, password));

    private static async Task<string> GetAccountId(PlatformAccountRequest request)
    {
        var response = await request.Request();
        return request.IsError ? "" : response?.id_account ?? throw new InvalidOperationException("The server told no account.");
    }

    private static PlatformLoginResult Fail(string message) => new(EPlatformLoginResultType.Failure, "", "", message);

    /// <inheritdoc cref="IVornLoginPresenterModel"/>
    private sealed class VornLoginPresenterModel(string lastAccount) : IVornLoginPresenterModel, IDisposable
    {
        public string CurrentServerType => ApiServerSetting.SelectedServerTypeOnRuntime;

        public string LastAccount => lastAccount;

        public string LastPassword => "";

        public Subject<VornLoginRequest> OnResult { get; } = new();

        public void Dispose() => OnResult.Dispose();
    }
}
