namespace Vorn.Tiel.Http;

/// <summary>Keeps the session alive and renews its token. The player notices nothing of it.</summary>
public sealed class SessionValidateRequest : HttpSessionRequest<SessionValidateResponse, ExtraDataBase>
{
    public override string ServerAddress => ApiServerAddress.GameSSLServerAPI;

    public override string ServerApi => "session/validate";

    public override ECustomFlag Flag { get; set; } = ECustomFlag.HideIndicator | ECustomFlag.DontBlockInput | ECustomFlag.DontShutDown;

    public override IRetryHandler RetryHandler => NoRetryHandler.NoRetryAndDontShutdown;
}

/// <summary>Ends the session on the server.</summary>
public sealed class SessionLogoutRequest : HttpSessionRequest<SessionValidateResponse, ExtraDataBase>
{
    public override string ServerAddress => ApiServerAddress.GameSSLServerAPI;

    public override string ServerApi => "session/logout";
}

public sealed class SessionValidateResponse
{
    public int id_user;
    public int id_server;
    public string? session_token;
}
