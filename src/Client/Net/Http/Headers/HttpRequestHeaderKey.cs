namespace Vorn.Tiel.Http;

/// <summary>The names of the headers that the servers read.</summary>
public static class HttpRequestHeaderKey
{
    public static string PackageName => Name("PACKAGE_NAME");
    public static string OS => Name("OS");
    public static string OSVersion => Name("OS_VERSION");
    public static string VersionCode => Name("VERSION_CODE");
    public static string VersionName => Name("VERSION_NAME");
    public static string Revision => Name("REVISION");
    public static string DeviceName => Name("DEVICE_NAME");
    public static string DeviceUUID => Name("DEVICE_UUID");
    public static string GraphicDeviceName => Name("GRAPHIC_DEVICE_NAME");
    public static string LanguageCode => Name("LANGUAGE");
    public static string LanguageDeviceCode => Name("DEVICE_LANGUAGE");
    public static string MarketName => Name("MARKET");
    public static string TimeZoneOffsetSec => Name("TZ_OFFSET_SEC");
    public static string SessionToken => Name("SESSION_TOKEN");
    public static string SerialNumber => Name("PACKET_SN");

    private static string Name(string suffix) => HttpSetting.Instance.RequestHeaderPrefix + suffix;
}
