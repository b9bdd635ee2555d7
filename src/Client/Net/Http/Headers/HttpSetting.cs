namespace Vorn.Tiel.Http;

using Vorn.Tiel.Settings;

/// <summary>How requests name their headers and how patient they are.</summary>
public sealed class HttpSetting
{
    private static HttpSetting? instance;

    public static HttpSetting Instance => instance ??= SettingsAsset.Load<HttpSetting>("HttpSetting");

    /// <summary>ASCII text before the name of every header.</summary>
    public string RequestHeaderPrefix { get; set; } = "";

    /// <summary>Failed attempts after which nobody is asked.</summary>
    public int SilentRetryCount { get; set; } = 2;

    /// <summary>Pause after the first of them; after the second it is twice as long, and so on.</summary>
    public int SilentRetryBreakTimeMSec { get; set; } = 1000;

    /// <summary>An attempt that took this long is not repeated without asking.</summary>
    public int SkipSilentRetryIfOverResponseTimeMSec { get; set; } = 3000;
}
