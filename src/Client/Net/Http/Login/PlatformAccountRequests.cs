namespace Vorn.Tiel.Http;

using Vorn.Tiel.Rules;

/// <summary>Proves or makes an account of the game's own.</summary>
public abstract class PlatformAccountRequest(string account, string password) : HttpRequest<PlatformLoginResponse, ExtraDataBase>
{
    public string account = account;
    public string password = ApiServerSetting.Instance.IsOwnServer
        ? password
        : ServerSecrets.DerivePassword(account, password, ApiServerAddress.InitServerAddress!);

    public override string ServerAddress => ApiServerAddress.InitServerAPI;
}

public sealed class PlatformLoginRequest(string account, string password) : PlatformAccountRequest(account, password)
{
    public override string ServerApi => "platform/login";
}

public sealed class PlatformSignUpRequest(string account, string password) : PlatformAccountRequest(account, password)
{
    public override string ServerApi => "platform/signup";
}

public sealed class PlatformLoginResponse
{
    public string? id_account;
    public string? account;
    public string? nick;
}
