namespace Vorn.Tiel.Links;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Reflection;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using static Vorn.Tiel.Links.DynamicLinkConfig;

/// <summary>How a link looks where it is shared.</summary>
public interface ISocialMetaTagParameterGetter
{
    string Title { get; }
    string Description { get; }
    string ImageUrl { get; }
}

/// <summary>Makes links that open the game.</summary>
public interface IDeepLinkProvider
{
    /// <param name="parameterData">Its public fields are what the link says.</param>
    /// <returns>None when there is no link to be had.</returns>
    Task<Uri?> GetShortLink<T>(string linkName, T parameterData, ISocialMetaTagParameterGetter? socialMetaTagParameterGetter)
        where T : notnull;

    /// <inheritdoc cref="GetShortLink{T}"/>
    Task<Uri?> GetShortLink(
        string linkName,
        List<KeyValuePair<string, string>> pairs,
        ISocialMetaTagParameterGetter? socialMetaTagParameterGetter
    );
}

/// <inheritdoc cref="IDeepLinkProvider"/>
public sealed class DynamicLinkProvider : IDeepLinkProvider, IDisposable
{
    private const string Tag = "[Links]";

    private readonly ILinkService service;
    private readonly DynamicLinkConfig? config;
    private readonly IDeepLinkReceiver? deepLinkReceiver;

    public DynamicLinkProvider(DynamicLinkConfig? config, IDeepLinkReceiver? deepLinkReceiver, ILinkService service)
    {
        this.service = service;
        if (config is null)
        {
            Log.Error($"{Tag} there are no settings for links");
            return;
        }

        (this.config, this.deepLinkReceiver) = (config, deepLinkReceiver);
        Begin().FireAndForget();
    }

    public bool isInitialized { get; private set; }

    public void Init()
    {
        service.OnReceived += OnReceivedDynamicLink;
        isInitialized = true;
    }

    public void Dispose() => service.OnReceived -= OnReceivedDynamicLink;

    public async Task<Uri?> GetShortLink<T>(string linkName, T parameterData, ISocialMetaTagParameterGetter? socialMetaTagParameterGetter)
        where T : notnull
    {
        try
        {
            var fields = parameterData.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public);
            return await GetShortLink(
                linkName,
                [
                    .. fields.Select(field =>
                        KeyValuePair.Create(field.Name, Convert.ToString(field.GetValue(parameterData), CultureInfo.InvariantCulture) ?? "")
                    ),
                ],
                socialMetaTagParameterGetter
            );
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return null;
        }
    }

    public async Task<Uri?> GetShortLink(
        string linkName,
        List<KeyValuePair<string, string>> pairs,
        ISocialMetaTagParameterGetter? socialMetaTagParameterGetter
    )
    {
        try
        {
            var longLink = CreateDynamicLinkComponents(linkName, pairs, socialMetaTagParameterGetter).LongLink;
            if (config!.GetLink(linkName)!.iosParameters.forcedRedirectEnabled)
                longLink = longLink.AddParameter("efr", "1");
            Log.Info($"{Tag} refined long dynamic link : {longLink}");

            var (shortLink, warnings) = await service.GetShortLink(longLink);
            foreach (var warning in warnings)
                Log.Warning($"{Tag} short link warning : {warning}");
            Log.Info($"{Tag} short dynamic link : {shortLink}");
            return shortLink;
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return null;
        }
    }

    public LinkComponents CreateDynamicLinkComponents(
        string linkName,
        List<KeyValuePair<string, string>> pairs,
        ISocialMetaTagParameterGetter? socialMetaTagParameterGetter
    )
    {
        if (config?.GetLink(linkName) is not { } link)
            throw new ArgumentException($"There is no link \"{linkName}\".");

        List<(string, string?)> parameters = [];
        if (link.iosParameters is { deepLinkOpenType: EDeepLinkOpenType.App } ios)
        {
            parameters.AddRange([
                ("ios_package", config.iOSPackageName),
                ("ios_store", ios.appStoreId),
                ("ios_version", ios.minimumVersion),
                ("ios_fallback", ios.FallbackUri?.AbsoluteUri),
                ("ios_scheme", ios.customScheme),
            ]);
        }

        if (link.androidParameters is { deepLinkOpenType: EDeepLinkOpenType.App } android)
        {
            parameters.AddRange([
                ("android_package", config.androidPackageName),
                ("android_version", android.minimumVersion.ToString(CultureInfo.InvariantCulture)),
                ("android_fallback", android.FallbackUri?.AbsoluteUri),
            ]);
        }

        if (socialMetaTagParameterGetter is { } preview)
        {
            parameters.AddRange([
                ("title", preview.Title),
                ("description", preview.Description),
                ("image", preview.ImageUrl.Length > 0 ? preview.ImageUrl : link.socialImageMetaTagUrl),
            ]);
        }

        var query = "?" + string.Join('&', pairs.Select(static pair => $"{pair.Key}={pair.Value}"));
        var components = new LinkComponents(new Uri(link.deepLinkUrl + query), config.dynamicLinkPrefix, parameters);
        Log.Info($"Create DynamicLink Long - {components.LongLink}");
        return components;
    }

    public void OnReceivedDynamicLink(Uri? link)
    {
        if (link is null)
        {
            Log.Error("dynamic link arg is null.");
            return;
        }

        Log.Info($"{Tag} OnReceived : {link.OriginalString}");
        var question = link.OriginalString.IndexOf('?');
        var query = question < 0 ? "" : link.OriginalString[(question + 1)..];
        deepLinkReceiver?.OnReceivedDeepLink([
            .. query
                .Split('&', StringSplitOptions.RemoveEmptyEntries)
                .Select(static part => part.Split('='))
                .Select(static part => KeyValuePair.Create(part[0], part.Length > 1 ? part[1] : null)),
        ]);
    }

    private async Task Begin()
    {
        if (await service.CheckDependencies() is { } problem)
            Log.Error($"{Tag} can't receive links: {problem}");
        else
            Init();
    }
}
