namespace Vorn.Tiel.Http;

using System;
using System.Globalization;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>Logs players in to the game server and out again, and keeps their session.</summary>
public sealed class AuthProcessor : IDisposable
{
    private const int BlockedAccountCode = -10104;
    private const string DeviceId = "device_uuid";

    private readonly IAuthProcessObserver authProcessObserver;
    private readonly IAuthProcessObservable authProcess;
    private readonly Preferences preferences;

    /// <summary>Opens the way to the servers.</summary>
    public AuthProcessor(
        IRetryHandler? retryHandler,
        IShutDownHandler? shutDownHandler,
        IErrorCodeHandler? errorCodeHandler,
        INetworkIndicator? networkIndicator,
        IAuthProcessObserver authProcessObserver,
        IAuthProcessObservable authProcess,
        Preferences preferences
    )
    {
        this.authProcessObserver = authProcessObserver;
        this.authProcess = authProcess;
        this.preferences = preferences;
        StaticHttpHeaders.SetDevice(GetDeviceId(), Stage.Current.Display.Graphics.Name);
        HttpManager.Instance.Start(networkIndicator, retryHandler, shutDownHandler, errorCodeHandler);
    }

    /// <summary>Where a player can have an account.</summary>
    public enum EPlatformLoginType
    {
        Undefined = -1,

        /// <summary>An account of the game's own.</summary>
        Vorn = 0,

        /// <summary>The game-platform service.</summary>
        Portal = 80,
    }

    public HttpSessionValidator SessionValidator { get; } = new();

    public bool IsInitComplete => authProcess.IsInitComplete.CurrentValue;

    public bool IsSessionLogin => authProcess.IsSessionLogin.CurrentValue;

    /// <summary>Logs in whom a platform has proved.</summary>
    public Task<LoginGameServerResult> StartLogin(int platformLoginType, PlatformLoginResult loginResult) =>
        LoginGameServer(platformLoginType, loginResult.PlatformAccountId, loginResult.PlatformToken);

    public async Task<LoginGameServerResult> LoginGameServer(int platformId, string accountId, string platformToken)
    {
        var (result, message) = await ApiServerAddress.Init();
        switch (result)
        {
            case EResultType.Maintenance:
                Log.Error($"-76021|server maintenance : {message}");
                return new(ELoginGameServerResultType.ErrorMaintenance, null, message);
            case EResultType.NetworkError:
                Log.Error("-76022|RequestInit error");
                return new(ELoginGameServerResultType.Error, null, message);
            default:
                authProcessObserver.NotifyInitComplete(true);
                return await RequestLoginGameServer(platformId, accountId, platformToken);
        }
    }

    public async Task<LoginGameServerResult> RequestLoginGameServer(int platformId, string platformAccountId, string platformToken)
    {
        var isGuest = platformId == (int)EPlatformLoginType.Portal && platformToken.Length == 0;
        if (isGuest && !ApiServerSetting.Instance.IsOwnServer)
            (platformAccountId, platformToken) = new GuestPass(preferences).Show(platformAccountId, ApiServerAddress.GameSSLServerAddress!);
        var request = new RequestLogin(platformId, platformAccountId, platformToken, preferences);
        await request.Request();
        if (request.IsError)
        {
            return request.Code == BlockedAccountCode
                ? new(ELoginGameServerResultType.ErrorBlockedAccount, null, "")
                : new(ELoginGameServerResultType.Error, null, request.Code.ToString(CultureInfo.InvariantCulture));
        }

        if (request.ExtraData is not { session_token: { } sessionToken } extraData)
        {
            Log.Error("-76338|login 의 응답 중 extra_data 를 해석할 수 없다.");
            return new(ELoginGameServerResultType.Error, null, "invalid response (extraData is invalid)");
        }

        SessionValidator.Start(sessionToken);
        MessageBroker.Default.Publish(new OnSuccessLoginGameServer(extraData.id_user));
        authProcessObserver.NotifySessionLogin(true);
        return new(ELoginGameServerResultType.Success, extraData, "");
    }

    /// <summary>Forgets the session; the server isn't told.</summary>
    public void Logout()
    {
        SessionValidator.Stop();
        authProcessObserver.NotifySessionLogin(false);
        authProcessObserver.NotifyInitComplete(false);
    }

    public void Dispose()
    {
        Logout();
        HttpManager.Instance.Stop();
    }

    /// <summary>A name for this device that says nothing about it or its owner.</summary>
    private string GetDeviceId()
    {
        var id = preferences.GetText(DeviceId);
        if (id.Length > 0)
            return id;

        id = Guid.NewGuid().ToString("N");
        preferences.Set(DeviceId, id);
        return id;
    }
}
