namespace Vorn.Tiel.Http;

using Vorn.Tiel.Platform;

/// <summary>Logs a proven account in to the game server.</summary>
public sealed class RequestLogin : HttpRequest<LoginResponse, LoginExtraData>
{
    private const string JustInstalled = "just_installed";

    public int id_platform;
    public string id_platform_account;
    public string platform_token;

    /// <summary>1 in the very first request on this device.</summary>
    public int installed;
    public string? adid;

    /// <summary>Milliseconds from the start of the game to this request.</summary>
    public int loading_time;

    public RequestLogin(int platformId, string platformAccountId, string platformToken, Preferences preferences)
    {
        id_platform = platformId;
        id_platform_account = platformAccountId;
        platform_token = platformToken;
        installed = preferences.GetInt(JustInstalled, 1);
        preferences.Set(JustInstalled, 0);
        loading_time = (int)(Stage.Current.Time.RealNow * 1000);
    }

    public override string ServerAddress => ApiServerAddress.GameSSLServerAPI;

    public override string ServerApi => "login";

    public override ECustomFlag Flag => ECustomFlag.DontHandleError;
}

public sealed class LoginResponse;

public sealed class LoginExtraData : ExtraDataBase
{
    public int id_user;

    /// <summary>This login has made the player.</summary>
    public bool user_created;
    public string? session_token;
    public int user_create_time_u;
}
