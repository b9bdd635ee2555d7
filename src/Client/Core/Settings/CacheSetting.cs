namespace Vorn.Tiel.Settings;

/// <summary>How files are enciphered that the game keeps of the server's answers: its tables and the player's records.</summary>
public sealed class CacheSetting
{
    private static CacheSetting? instance;

    public static CacheSetting Instance => instance ??= SettingsAsset.Load<CacheSetting>("CacheSetting");

    /// <summary>16 ASCII characters. With another key the files of before count as damaged and are fetched anew.</summary>
    public string KEY_128 { get; set; } = "";
}
