namespace Vorn.Tiel.Http;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Runtime.InteropServices;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>What every request tells about the game, the device and the player's language.</summary>
public static class StaticHttpHeaders
{
    private const string Undefined = "undefined";

    private static readonly Dictionary<string, string> Shared = new()
    {
        [HttpRequestHeaderKey.PackageName] = "vorn.tiel",
        [HttpRequestHeaderKey.OS] = OSName,
        [HttpRequestHeaderKey.OSVersion] = CheckHeaderString(RuntimeInformation.OSDescription),
        [HttpRequestHeaderKey.VersionCode] = Undefined,
        [HttpRequestHeaderKey.VersionName] = Undefined,
        [HttpRequestHeaderKey.Revision] = Undefined,
        [HttpRequestHeaderKey.DeviceName] = CheckHeaderString(Device.Model),
        [HttpRequestHeaderKey.DeviceUUID] = "",
        [HttpRequestHeaderKey.LanguageDeviceCode] = LanguageUtility.GetCultureName(LanguageUtility.GetSystemLanguageCode()),
        [HttpRequestHeaderKey.GraphicDeviceName] = Undefined,
        [HttpRequestHeaderKey.LanguageCode] = Undefined,
        [HttpRequestHeaderKey.MarketName] = Market.Name,
        [HttpRequestHeaderKey.TimeZoneOffsetSec] = ToText(TimeUtility.DiffTimeZoneSec()),
    };

    /// <summary>The language that the player has chosen; none before the texts are there.</summary>
    public static Func<ELanguageCode>? GameLanguage { get; set; }

    public static IReadOnlyDictionary<string, string> Headers
    {
        get
        {
            Shared[HttpRequestHeaderKey.LanguageCode] = CheckHeaderString(GetGameLanguageCode());
            return Shared;
        }
    }

    /// <summary>The same with what proves the session and tells which answer was seen last.</summary>
    public static IReadOnlyDictionary<string, string> SessionHeaders =>
        new Dictionary<string, string>(Headers)
        {
            [HttpRequestHeaderKey.SessionToken] = HttpSessionValidator.SessionToken ?? "",
            [HttpRequestHeaderKey.SerialNumber] = ToText(HttpRequest.SerialNumber),
        };

    private static string OSName =>
        OperatingSystem.IsWindows() || OperatingSystem.IsMacOS() ? "STANDALONE"
        : OperatingSystem.IsIOS() ? "IOS"
        : OperatingSystem.IsAndroid() ? "ANDROID"
        : "UNKNOWN";

    public static void SetVersion(string versionCode, string versionName, string revision)
    {
        Shared[HttpRequestHeaderKey.VersionCode] = CheckHeaderString(versionCode);
        Shared[HttpRequestHeaderKey.VersionName] = CheckHeaderString(versionName);
        Shared[HttpRequestHeaderKey.Revision] = CheckHeaderString(revision);
    }

    /// <param name="uuid">Tells this device from others.</param>
    /// <param name="graphicDeviceName">What draws the game.</param>
    public static void SetDevice(string uuid, string graphicDeviceName)
    {
        Shared[HttpRequestHeaderKey.DeviceUUID] = CheckHeaderString(uuid);
        Shared[HttpRequestHeaderKey.GraphicDeviceName] = CheckHeaderString(graphicDeviceName);
    }

    /// <summary>Adds a header, unless there is one of that name.</summary>
    public static void AddRequestHeader(string key, string value) => Shared.TryAdd(key, CheckHeaderString(value));

    /// <summary>A value that can be sent: never empty, and in one line. A line break from a device's name would fail every request.</summary>
    public static string CheckHeaderString(string? value)
    {
        var line = string.Concat((value ?? "").Where(letter => !char.IsControl(letter))).Trim();
        return line.Length == 0 ? Undefined : line;
    }

    public static string GetGameLanguageCode() => GameLanguage is { } language ? LanguageUtility.GetCultureName(language()) : "";

    public static void LogHeader() => Log.Debug(string.Join('\n', Headers.Select(header => $"{header.Key}={header.Value}")));

    private static string ToText(int number) => number.ToString(CultureInfo.InvariantCulture);
}
