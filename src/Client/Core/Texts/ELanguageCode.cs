namespace Vorn.Tiel.Texts;

/// <summary>The languages of the game. The member's name is also how a choice is stored.</summary>
public enum ELanguageCode
{
    /// <summary>The language of the device.</summary>
    Undefined = 0,
    ko = 1,
    en = 2,
    zh_CN = 3,
    zh_TW = 4,
    ja = 5,
    fr = 6,
    de = 7,
    th = 8,
    ru = 9,
    ms = 10,
    pt = 11,
    es = 12,
}
