namespace Vorn.Tiel.Texts;

using System.Collections.Generic;

/// <summary>The player's choice of language. It is remembered.</summary>
public interface ILanguageOptionController
{
    List<ELanguageCode> GetSupportLanguageCodes();

    /// <summary>Answers whether the language is another one now. What is shown already stays until the game begins anew.</summary>
    /// <param name="languageCode">Undefined follows the device.</param>
    bool ChangeLanguageCode(ELanguageCode languageCode);

    ELanguageCode GetLanguageCode();

    bool IsCurrentLanguage(ELanguageCode languageCode);
}
