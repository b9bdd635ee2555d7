namespace Vorn.Tiel.Http;

using System.Threading.Tasks;

/// <summary>A place that knows who the player is.</summary>
public interface IPlatformLoginProcessor
{
    /// <summary>The number by which the game server knows the platform, see <see cref="AuthProcessor.EPlatformLoginType"/>.</summary>
    int PlatformId { get; }

    Task<PlatformLoginResult> LoginPlatform();
    Task<PlatformLogoutResult> LogoutPlatform();

    /// <summary>Gives the account up.</summary>
    Task<PlatformWithdrawResult> WithdrawPlatform();
}
