namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;

/// <summary>What came of asking the player to agree to the terms.</summary>
/// <param name="AlreadyAgree">They had agreed before and weren't asked.</param>
/// <param name="NightPush">Whether they may be called back at night.</param>
/// <param name="Message">What went wrong.</param>
public readonly record struct TermAgreeResult(bool Success, bool AlreadyAgree, bool Agree, bool NightPush, string Message);

public interface ITermAgreeModel
{
    /// <summary>Asks if the terms have changed since the player agreed, and gives one answer.</summary>
    Observable<TermAgreeResult> RequestTermAgree();
}

/// <inheritdoc cref="ITermAgreeModel"/>
public sealed class PortalTermAgreeModelModel(IPortalService portal, Preferences preferences) : ITermAgreeModel
{
    public Observable<TermAgreeResult> RequestTermAgree() => Observable.Defer(() => Ask().ToObservable());

    private async Task<TermAgreeResult> Ask()
    {
        var version = portal.TermsVersion;
        if (version <= TermsAgreeUtils.GetLastAgreeTermsVersion(preferences))
            return new(true, true, false, false, "");

        var answer = await portal.AskTerms();
        if (!answer.Success)
            return new(false, false, false, false, answer.Message);

        if (answer.Agreed)
            TermsAgreeUtils.SetLastAgreeTermsVersion(preferences, version);
        return new(true, false, answer.Agreed, answer.NightPush, "");
    }
}

/// <summary>Remembers on this device which terms the player has agreed to.</summary>
public static class TermsAgreeUtils
{
    private const string Key = "last_agree_terms_version";

    public static int GetLastAgreeTermsVersion(Preferences preferences) => preferences.GetInt(Key);

    public static void SetLastAgreeTermsVersion(Preferences preferences, int version) => preferences.Set(Key, version);
}
