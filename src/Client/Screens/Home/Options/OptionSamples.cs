namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>What is settled once and for all, and what the player reads, types and proves beside the game. "game/options" has real settings.</summary>
internal static class OptionSamples
{
    /// <summary>Only "game/" has what these windows are about.</summary>
    public static Task OpenInGame<T>(this Context services)
        where T : Presenter =>
        services.TryResolve<IUserInfo>() is null ? Task.CompletedTask : services.Open<T>(static window => window.Show());

    [Sample("options")]
    public static Task Options(Context services) => services.OpenInGame<WindowOptionPresenter>();

    [Sample("languages")]
    public static Task Languages(Context services) => services.OpenInGame<WindowChangeLanguagePresenter>();

    [Sample("coupon")]
    public static Task Coupon(Context services) => services.OpenInGame<WindowCouponPresenter>();

    [Sample("release_notes")]
    public static Task ReleaseNotes(Context services) => services.Open<WindowReleaseNotePresenter>(static window => window.Show());

    [Sample("captcha")]
    public static Task Captcha(Context services) => services.Open<WindowCaptchaPresenter>(static window => window.Show(new Answer<bool>()));
}
