namespace Vorn.Tiel.Model;

using Vorn.Tiel.Settings;

/// <summary>Which build of the game this is, and where its players meet.</summary>
public sealed class GameConfig
{
    private static GameConfig? instance;

    public static GameConfig Instance => instance ??= SettingsAsset.Load<GameConfig>("GameConfig");

    public string versionCode { get; set; } = "";

    public string revision { get; set; } = "";

    public string communityUrlKo { get; set; } = "";

    public string communityUrlEn { get; set; } = "";

    public string VersionName => typeof(GameConfig).Assembly.GetName().Version?.ToString(3) ?? "";

    public string GetVersionString() => $"ver.{VersionName}({versionCode}) rev.{revision}";
}
