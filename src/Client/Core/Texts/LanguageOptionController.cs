namespace Vorn.Tiel.Texts;

using System.Collections.Generic;
using Vorn.CommonData;
using Vorn.CommonData.Json;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="ILanguageOptionController"/>
public sealed class LanguageOptionController : ModelBase, ILanguageOptionController
{
    private readonly LanguageConfig languageConfig;
    private readonly Data data = new();
    private readonly JsonCacheFileReference cacheFileReference;

    /// <summary>Sets the language of the last run, or the device's.</summary>
    public LanguageOptionController(LanguageConfig languageConfig, UserFolder userFolder)
    {
        this.languageConfig = languageConfig;
        cacheFileReference = new JsonCacheFileReference(userFolder.Path, 0, "option_language"); // one for all players of this device
        cacheFileReference.ToObject(data);
        SetLanguageCode(data.LanguageCode);
    }

    public List<ELanguageCode> GetSupportLanguageCodes() => [.. languageConfig.Languages];

    public bool ChangeLanguageCode(ELanguageCode languageCode)
    {
        if (IsCurrentLanguage(languageCode))
            return false;

        SetLanguageCode(languageCode);
        data.LanguageCode = languageCode;
        cacheFileReference.Write(data);
        return true;
    }

    /// <summary>Applies a language without remembering it.</summary>
    public void SetLanguageCode(ELanguageCode languageCode) => languageConfig.SetLanguage(languageCode);

    public ELanguageCode GetLanguageCode() => languageConfig.CurrentLanguageCode;

    public bool IsCurrentLanguage(ELanguageCode languageCode) => languageCode == languageConfig.CurrentLanguageCode;

    /// <summary>What the file holds.</summary>
    public sealed class Data : IUpdatableFromJson, ISavableToJson
    {
        public ELanguageCode LanguageCode { get; set; }

        public void UpdateFromJson(JsonData? json)
        {
            string? code = null;
            json?.TryGetString("language_code_string", ref code);
            LanguageCode = LanguageUtility.GetLanguageCode(code);
        }

        public JsonData ToJsonData() => new() { ["language_code_string"] = LanguageCode.ToString() };
    }
}
