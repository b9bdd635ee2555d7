namespace Vorn.Tiel;

using System;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Table;

/// <summary>Names of the pictures that stand for grades, stars, runes and goods.</summary>
public static class SpriteNameUtility
{
    public const string IconGold = "Icon_Gold";
    public const string IconGem = "Icon_Gem";
    public const string IconOnyx = "Icon_Onyx";
    public const string IconBloodGem = "Icon_Bloodgem_Reward";
    public const string IconGemMini = "Icon_Gem_Mini";
    public const string IconGoldMini = "Icon_Gold_Mini";
    public const string IconBattleSkinMini = "Icon_Battle_Field_Mini";
    public const string IconBoxMini = "Icon_Box_Mini";
    public const string IconEmoteMini = "Icon_Emote_Mini";
    public const int MaxClanMarkCount = 50;

    public static string GetStarSpriteName(int star) => star is >= 1 and <= 7 ? $"Icon_Star_0{star}" : "";

    /// <param name="inGame">The battle's own pictures; there is none for a card without power.</param>
    public static string GetCardPowerUpSpriteName(int powerUp, bool inGame) =>
        (powerUp, inGame) switch
        {
            (>= 1 and <= 3, true) => $"Icon_Ingame_Power_0{powerUp}",
            (4, true) => "Icon_Ingame_Power_Max",
            (>= 0 and <= 3, false) => $"Icon_Power_0{powerUp}",
            (4, false) => "Icon_Power_Max",
            _ => "",
        };

    public static string GetSlotCardFrameName(ECardGrade grade, bool wide) =>
        !IsGrade(grade) ? ""
        : wide ? $"Frame_Wide_Grade_0{(int)grade}"
        : $"Frame_Grade_0{(int)grade}";

    public static string GetMiniCardIconName(ECardGrade grade) => GetGradeIconName(IsGrade(grade) ? grade : ECardGrade.Common);

    public static string GetWideSlotCardIconName(string normalIconName) => $"{normalIconName}_Wide";

    public static string GetGradeIconName(ECardGrade grade) => $"Icon_Card_Grade_0{(int)grade}";

    public static string GetClanMarkIconName(int clanMark) => $"Img_Clan_Mark_{clanMark:00}";

    public static string GetRCardIconName(ECardGrade grade) => OfGrade("Img_Card_Back_0", grade, "Invalid card grade ");

    public static string GetRdCardIconName(ECardGrade grade) => OfGrade("icon_card_select_0", grade, "Invalid card grade ");

    public static string GetIconBuffGradeIconName(ECardGrade cardGrade) =>
        OfGrade("Icon_Buff_Grade_0", cardGrade, "Not support card grade");

    public static string GetJokerCardIconName(ECardGrade grade) => OfGrade("Icon_Joker_Card_0", grade, "Not support card grade");

    public static string GetRewardTooltipIconName(EItemCategory itemCategory) =>
        itemCategory switch
        {
            EItemCategory.gold => "Img_Gold_Reward",
            EItemCategory.gem => "Img_Gem_Reward",
            EItemCategory.exp => "Img_Exp_Reward",
            _ => throw new ArgumentException($"Not support item category({itemCategory})"),
        };

    public static string GetCrownIconName(ECrownRecordType type) =>
        $"Icon_Crown_Grade_0{(type is >= ECrownRecordType.First6000 and <= ECrownRecordType.First10000 ? (int)type : 0)}";

    public static string GetRuneTypeIconName(ERuneType runeType) => $"Icon_Rune_Type_0{NumberOf(runeType, "rune")}";

    public static string GetRRuneTypeIconName(ERuneType runeType) => $"Icon_R_Rune_Type_0{NumberOf(runeType, "rrune")}";

    public static string GetRDRuneTypeIconName(ERuneType runeType) => $"Icon_RD_Rune_Type_0{NumberOf(runeType, "rdrune")}";

    public static string GetMiniRuneTypeIconName(ERuneType runeType) => $"Icon_Rune_Type{NumberOf(runeType, "rune")}_Small";

    public static string GetCardSkillIconName(tc_card tcCard) => $"{tcCard.rid_icon}_Skill_Info";

    public static string GetCardSkillVfxImageName(tc_card tcCard) => $"{tcCard.rid_icon}_Skill";

    /// <summary>Not a picture but the text that explains the skill.</summary>
    public static string GetCardSkillInfoSid(tc_card tcCard) => $"{tcCard.sid_name}_skill_info";

    private static bool IsGrade(ECardGrade grade) => grade is >= ECardGrade.Common and <= ECardGrade.Champion;

    private static string OfGrade(string name, ECardGrade grade, string failure) =>
        IsGrade(grade) ? $"{name}{(int)grade}" : throw new ArgumentException($"{failure}({grade})");

    private static int NumberOf(ERuneType type, string kind) =>
        type is >= ERuneType.Type1 and <= ERuneType.Type4 ? (int)type : throw new ArgumentException($"Not support {kind} type({type})");
}
