namespace Vorn.Tiel.Links;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Platform;

/// <summary>The links that players can send each other, and where they lead.</summary>
public sealed class DynamicLinkConfig
{
    public enum EDeepLinkOpenType
    {
        Browser = 0,
        App = 1,
    }

    public enum EActionIfNotInstalledApp
    {
        GotoStore = 0,
        OpenFallbackUrl = 1,
    }

    /// <summary>The address below which the service makes links.</summary>
    public string dynamicLinkPrefix { get; set; } = "";

    public List<Link> links { get; set; } = [];

    public string iOSPackageName { get; set; } = "";

    public string androidPackageName { get; set; } = "";

    public Link? GetLink(string dynamicLinkName)
    {
        var found = links.Find(link => link.dynamicLinkName == dynamicLinkName);
        if (found is null)
            Log.Error($"Not found link (dynamicLinkName={dynamicLinkName})");
        return found;
    }

    public sealed class Link
    {
        public string dynamicLinkName { get; set; } = "";

        /// <summary>Where the link leads once the game handles it.</summary>
        public string deepLinkUrl { get; set; } = "";
        public IOSParameters iosParameters { get; set; } = new();
        public AndroidParameters androidParameters { get; set; } = new();
        public GoogleAnalyticsParameters googleAnalyticsParameters { get; set; } = new();

        /// <summary>The picture of links whose sender brings none.</summary>
        public string socialImageMetaTagUrl { get; set; } = "";
    }

    /// <summary>What a link does on a device.</summary>
    public abstract class DeviceParameters
    {
        public EDeepLinkOpenType deepLinkOpenType { get; set; }
        public EActionIfNotInstalledApp actionIfNotInstalledApp { get; set; }
        public string fallbackUrl { get; set; } = "";

        /// <summary>Where the link leads without the game; none leaves it to the store.</summary>
        public Uri? FallbackUri =>
            fallbackUrl.Length == 0
            || (deepLinkOpenType == EDeepLinkOpenType.App && actionIfNotInstalledApp == EActionIfNotInstalledApp.OpenFallbackUrl)
                ? null
                : new Uri(fallbackUrl);
    }

    public sealed class IOSParameters : DeviceParameters
    {
        public string customScheme { get; set; } = "";
        public string appStoreId { get; set; } = "";
        public string minimumVersion { get; set; } = "";
        public bool forcedRedirectEnabled { get; set; }
    }

    public sealed class AndroidParameters : DeviceParameters
    {
        public int minimumVersion { get; set; }
    }

    public sealed class GoogleAnalyticsParameters
    {
        public string source { get; set; } = "";
        public string medium { get; set; } = "";
        public string campaign { get; set; } = "";
        public string term { get; set; } = "";
        public string content { get; set; } = "";
    }
}
