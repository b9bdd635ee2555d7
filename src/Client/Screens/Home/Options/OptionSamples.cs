namespace Vorn.Tiel.UI.Samples;

using System;
using System.Collections.Generic;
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

    /// <summary>The player has two other ways to their account, and may add and take away some. Only "game/" has an account.</summary>
    [Sample("options_accounts")]
    public static Task Accounts(Context services)
    {
        if (services.TryResolve<IUserInfo>() is null)
            return Task.CompletedTask;

        Portal.Service = new LinkingPortalService();
        services.Destroyed += static () => Portal.Service = new LocalPortalService();
        return services.OpenInGame<WindowOptionPresenter>();
    }

    [Sample("languages")]
    public static Task Languages(Context services) => services.OpenInGame<WindowChangeLanguagePresenter>();

    [Sample("coupon")]
    public static Task Coupon(Context services) => services.OpenInGame<WindowCouponPresenter>();

    [Sample("release_notes")]
    public static Task ReleaseNotes(Context services) => services.Open<WindowReleaseNotePresenter>(static window => window.Show());

    [Sample("captcha")]
    public static Task Captcha(Context services) => services.Open<WindowCaptchaPresenter>(static window => window.Show(new Answer<bool>()));

    /// <summary>Links whatever it is asked to, except for what the device doesn't have.</summary>
    private sealed class LinkingPortalService : LocalPortalService
    {
        private readonly List<AccountLink> links = [new(LinkingType.Google), new(LinkingType.Apple)];

        public override IReadOnlyList<LinkingType> LinkingTypes => Enum.GetValues<LinkingType>();

        public override IReadOnlyList<AccountLink> GetLinks() => links;

        public override Task<LinkAccountResult> Link(LinkingType type)
        {
            if (type == LinkingType.GameCenter)
                return base.Link(type);

            links.Add(new AccountLink(type));
            return Task.FromResult(new LinkAccountResult(ELinkResult.SUCCESS, ""));
        }

        public override Task<DeleteLinkAccountResult> Unlink(LinkingType type)
        {
            links.Remove(new AccountLink(type));
            return Task.FromResult(new DeleteLinkAccountResult(true, ""));
        }
    }
}
