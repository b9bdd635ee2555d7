namespace Vorn.Tiel.Texts;

using Vorn.Tiel.Platform;

/// <summary>Languages as the game, the device and the servers name them.</summary>
public static class LanguageUtility
{
    /// <summary>The device's language, or English when the game doesn't speak it.</summary>
    public static ELanguageCode GetSystemLanguageCode() =>
        (Device.Language, Device.Country) switch
        {
            ("ko", _) => ELanguageCode.ko,
            // Macs name the script, which counts more than the country.
            ("zh-Hans", _) or ("zh", "CN" or "SG") => ELanguageCode.zh_CN,
            ("zh-Hant", _) or ("zh", "TW" or "HK" or "MO") => ELanguageCode.zh_TW,
            ("ja", _) => ELanguageCode.ja,
            ("fr", _) => ELanguageCode.fr,
            ("de", _) => ELanguageCode.de,
            ("th", _) => ELanguageCode.th,
            ("ru", _) => ELanguageCode.ru,
            ("pt", _) => ELanguageCode.pt,
            ("es", _) => ELanguageCode.es,
            ("ms", _) => ELanguageCode.ms,
            _ => ELanguageCode.en,
        };

    /// <summary>The name by which the servers know the language, like "zh-CN".</summary>
    public static string GetCultureName(ELanguageCode code) => code.ToString().Replace('_', '-');

    /// <summary>The language of that exact name, in either form; undefined for any other text.</summary>
    public static ELanguageCode GetLanguageCode(string? text) =>
        text switch
        {
            "ko" => ELanguageCode.ko,
            "en" => ELanguageCode.en,
            "zh_CN" or "zh-CN" => ELanguageCode.zh_CN,
            "zh_TW" or "zh-TW" => ELanguageCode.zh_TW,
            "ja" => ELanguageCode.ja,
            "fr" => ELanguageCode.fr,
            "de" => ELanguageCode.de,
            "th" => ELanguageCode.th,
            "ru" => ELanguageCode.ru,
            "ms" => ELanguageCode.ms,
            "pt" => ELanguageCode.pt,
            "es" => ELanguageCode.es,
            _ => ELanguageCode.Undefined,
        };

    /// <summary>What the language calls itself, so that those who speak only it find it.</summary>
    public static string ToNativeName(ELanguageCode code) =>
        code switch
        {
            ELanguageCode.ko => "한국어",
            ELanguageCode.en => "English",
            ELanguageCode.zh_CN => "简体中文",
            ELanguageCode.zh_TW => "繁體中文",
            ELanguageCode.ja => "日本語",
            ELanguageCode.fr => "Français",
            ELanguageCode.de => "Deutsch",
            ELanguageCode.th => "ไทย",
            ELanguageCode.ru => "Русский",
            ELanguageCode.ms => "Bahasa Melayu",
            ELanguageCode.pt => "Português",
            ELanguageCode.es => "Español",
            _ => GetCultureName(code),
        };
}
