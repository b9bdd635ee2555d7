namespace Vorn.Tiel.Table;

/// <summary>Boxes that look alike and have one name. Tables may hold numbers that aren't listed here.</summary>
public enum EBoxType
{
    Undefined = 0,
    Common1 = 1,
    Common2 = 2,
    Common3 = 3,
    Soul = 4,
    Common4 = 5,
    ManyCard = 6,
    ChangeCardBig = 7,
    ChangeCardSmall = 8,
    LuckyCard = 9,
    LegendaryCardBig = 10,
    DraftCard = 11,
    DorozPassCommon = 12,
    DorozPassRare = 13,
    DorozPassEpic = 14,
    EpicCard = 15,
    LegendaryCardSmall = 16,
    GroupAttack = 17,
    GroupAssistant = 18,
    DorozPassLegendary = 19,
    SupportBox = 20,
    Contract = 21,
    BoxRaid1 = 22,
    BoxRaid2 = 23,
    BoxRaid3 = 24,
    BoxCard = 25,
    BoxCardBig = 26,
    BoxLegendaryGroup1 = 27,
    BoxLegendaryGroup2 = 28,
    BoxLegendaryGroup3 = 29,
    BoxLegendaryGroup4 = 30,
    BoxCoreSmall = 31,
    BoxCoreBig = 32,
    BoxCoreMagic = 33,
    BoxCoreSpecial = 34,
    BoxLegendaryGroup5 = 35,
    BoxArena5000 = 36,
    BoxArena6000 = 37,
    BoxArena7000 = 38,
}

public static class BoxTypeExtension
{
    /// <summary>Boxes of these types hold a legendary card of their group, on top of all others.</summary>
    public static bool IsOfLegendaryGroup(this EBoxType type) =>
        type is >= EBoxType.BoxLegendaryGroup1 and <= EBoxType.BoxLegendaryGroup4 or EBoxType.BoxLegendaryGroup5;
}
