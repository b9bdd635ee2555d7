namespace Vorn.Tiel.ApiServerResponseMap;

/// <summary>Tutorials whose progress the server keeps, under these names.</summary>
public enum EContentKey
{
    tutorial_main = 0,
    tutorial_card_lv_up = 1,
    tutorial_mastery = 2,
    tutorial_dorozpass = 3,
    tutorial_league = 4,
}
