namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Globalization;
using System.Threading.Tasks;
using Vorn.Tiel.CrashReports;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <summary>Other ways to the same player.</summary>
public interface IPortalAccountInfo
{
    /// <inheritdoc cref="IPortalService.LinkingTypes"/>
    IReadOnlyList<LinkingType> LinkingTypes { get; }

    IReadOnlyList<AccountLink> GetAccountLinkInfo();

    Task<LinkAccountResult> LinkAccount(LinkingType type);

    Task<DeleteLinkAccountResult> DeleteLinkAccount(LinkingType type);
}

/// <summary>Logs in with an account of the game-platform service.</summary>
public sealed class PortalPlatformLoginProcessor(IPortalService portal) : IPlatformLoginProcessor, IPortalAccountInfo
{
    private const string SamplingRate = "SentrySamplingRate";

    public int PlatformId => (int)AuthProcessor.EPlatformLoginType.Portal;

    /// <summary>The kind of account to log in with.</summary>
    public EPortalLoginType LoginType { get; set; }

    public async Task<PlatformLoginResult> LoginPlatform()
    {
        var result = await portal.Login(LoginType);
        if (result.Type == EPlatformLoginResultType.Success && ApiServerSetting.Instance.CurrentServer == EApiServer.PALLO_Live)
            ReadSamplingRate();
        return result;
    }

    public Task<PlatformLogoutResult> LogoutPlatform() => portal.Logout();

    public Task<PlatformWithdrawResult> WithdrawPlatform() => portal.Withdraw();

    public IReadOnlyList<LinkingType> LinkingTypes => portal.LinkingTypes;

    public IReadOnlyList<AccountLink> GetAccountLinkInfo() => portal.GetLinks();

    public Task<LinkAccountResult> LinkAccount(LinkingType type) => portal.Link(type);

    public Task<DeleteLinkAccountResult> DeleteLinkAccount(LinkingType type) => portal.Unlink(type);

    /// <summary>How many of the players' devices report faults can be changed while they play.</summary>
    private void ReadSamplingRate()
    {
        var text = portal.GetRemoteSetting(SamplingRate);
        if (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var rate) && rate <= 100)
            CrashReporter.SamplingRate = rate;
        else
            Log.Info($"{SamplingRate} is \"{text}\" and changes nothing.");
    }
}
