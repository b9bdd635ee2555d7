namespace Vorn.Tiel.UI.Samples;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>What is settled once and for all, and what the player reads, types and proves beside the game. "game/options" has real settings.</summary>
internal static class OptionSamples
{
    [Sample("options", OnlyInGame = true)]
    public static Task Options(Context services) => services.Open<WindowOptionPresenter>(static window => window.Show());

    /// <summary>The player has two other ways to their account, and may add and take away some.</summary>
    [Sample("options_accounts", OnlyInGame = true)]
    public static async Task Accounts(Context services)
    {
        services.CreateNow<PlatformLoginProcessorHolder>().Set(new PortalPlatformLoginProcessor(new LinkingPortalService()));
        if (await services.Open<WindowOptionPresenter>(static window => window.Show()) is { } window)
            window.Object.GetComponentsInChildren<Toggle>().First(static tab => tab.Object.Name == "account").IsOn = true;
    }

    [Sample("languages", OnlyInGame = true)]
    public static Task Languages(Context services) => services.Open<WindowChangeLanguagePresenter>(static window => window.Show());

    [Sample("coupon", OnlyInGame = true)]
    public static Task Coupon(Context services) => services.Open<WindowCouponPresenter>(static window => window.Show());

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
