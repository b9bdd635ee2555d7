namespace Vorn.Tiel.Table;

using Vorn.Table;
using Vorn.Tiel.Texts;

/// <content>What the tables say to the player.</content>
public static partial class TableExtension
{
    /// <summary>How the player hears of an error.</summary>
    public enum EErrorShowType
    {
        None = 0,
        Message = 1,
        Popup = 2,

        /// <summary>The game begins anew.</summary>
        Fatal = 3,
    }

    public static EErrorShowType GetShowType(this tc_error_handler row) => (EErrorShowType)row.type;

    /// <summary>The release note in a language, or else in English, or else in Korean.</summary>
    public static string? GetContentString(this tc_release_note row, ELanguageCode languageCode)
    {
        var text = languageCode switch
        {
            ELanguageCode.ko => row.ko,
            ELanguageCode.zh_CN => row.zh_cn,
            ELanguageCode.zh_TW => row.zh_tw,
            ELanguageCode.ja => row.ja,
            ELanguageCode.fr => row.fr,
            ELanguageCode.de => row.de,
            ELanguageCode.th => row.th,
            ELanguageCode.ru => row.ru,
            ELanguageCode.ms => row.ms,
            ELanguageCode.pt => row.pt,
            ELanguageCode.es => row.es,
            _ => row.en,
        };
        return !string.IsNullOrEmpty(text) ? text
            : !string.IsNullOrEmpty(row.en) ? row.en
            : row.ko;
    }
}
