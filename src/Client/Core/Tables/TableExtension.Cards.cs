using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Platform.Text;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

/// <content>Cards: how rare they are, what they do, and who may see them.</content>
public static partial class TableExtension
{
    /// <summary>How far the work on a card is.</summary>
    public enum ECardDevState
    {
        Dummy = 10,
        Development = 20,
        Stage = 30,
        Release = 40,
    }

    public enum ECardReleaseState
    {
        Invisible = 0,
        Released = 1,

        /// <summary>It comes with a later season.</summary>
        Ready = 2,
    }

    public static ECardGrade GetCardGrade(this tc_card card) => ToGrade(card.grade);

    public static ECardGrade GetCardGrade(this TableCard container, int idCard) => container[idCard].GetCardGrade();

    public static ECardGrade GetCardGrade(this TableFacade tableFacade, int idCard) =>
        tableFacade.GetTable<TableCard>().GetCardGrade(idCard);

    public static ECardGrade GetCardGrade(this TableRcard container, int idRcard) => (ECardGrade)container[idRcard].grade;

    public static ECardGrade GetCardGrade(this TableRdcard container, int idRdcard) => (ECardGrade)container[idRdcard].grade;

    public static int GetCount(this TableRcard container, int idRcard) => container[idRcard].cnt;

    public static string GetCardGradeSid(this ECardGrade grade) => grade.ToSid();

    public static string GetCardGradeSid(this tc_card card) => ((ECardGrade)card.grade).ToSid();

    public static string GetCardGradeSid(this TableCard container, int idCard) => container[idCard].GetCardGradeSid();

    public static string GetCardGradeSid(this TableFacade tableFacade, int idCard) =>
        tableFacade.GetTable<TableCard>().GetCardGradeSid(idCard);

    public static string GetCardGradeColor(this ECardGrade grade) => grade.ToColorHex();

    public static string GetCardGradeColor(this tc_card card) => ((ECardGrade)card.grade).ToColorHex();

    public static string GetCardGradeColor(this TableCard container, int idCard) => container[idCard].GetCardGradeColor();

    public static string GetCardGradeColor(this TableFacade tableFacade, int idCard) =>
        tableFacade.GetTable<TableCard>().GetCardGradeColor(idCard);

    /// <summary>A text about the grade, such as the name of one of its cards, in its colour.</summary>
    public static Markup InColour(this ECardGrade grade, string text) => Markup.Of($"<color={grade.ToColorHex()}>{text}</color>");

    /// <summary>The text id of the grade's name.</summary>
    public static string ToSid(this ECardGrade grade) =>
        grade switch
        {
            ECardGrade.Common => "card_grade_common",
            ECardGrade.Rare => "card_grade_rare",
            ECardGrade.Epic => "card_grade_epic",
            ECardGrade.Legendary => "card_grade_legendary",
            ECardGrade.Champion => "card_grade_champion",
            _ => throw new ArgumentException($"Invalid card grade. {grade}"),
        };

    /// <summary>The grade's colour for a colour tag.</summary>
    public static string ToColorHex(this ECardGrade grade) =>
        grade switch
        {
            ECardGrade.Common => "#CCCCCCFF",
            ECardGrade.Rare => "#43B9FDFF",
            ECardGrade.Epic => "#EF76E8FF",
            ECardGrade.Legendary => "#FFC90BFF",
            ECardGrade.Champion => "#FF403EFF",
            _ => throw new ArgumentException($"Invalid card grade. {grade}"),
        };

    /// <summary>The grade's name for lists that aren't translated.</summary>
    public static string ToText(this ECardGrade grade) =>
        ToGrade((int)grade) != ECardGrade.Undefined ? grade.ToString() : throw new ArgumentException("Invalid card grade.");

    public static ECardType GetCardType(this tc_card card) => card.type is 1 or 2 ? (ECardType)card.type : ECardType.Undefined;

    public static CardRole GetCardRole(this tc_card? card) =>
        card is { unit_role: >= 1 and <= 6 } ? (CardRole)card.unit_role : CardRole.None;

    public static ECardDevState GetCardDevState(this tc_card? card) =>
        card is { dev: 20 or 30 or 40 } ? (ECardDevState)card.dev : ECardDevState.Dummy;

    public static ECardDevState GetCardDevState(this TableCard container, int idCard) =>
        container.GetValue(idCard, false).GetCardDevState();

    public static ECardReleaseState GetReleaseState(this tc_card? card, int season) =>
        card is null ? ECardReleaseState.Invisible
        : card.season > season ? ECardReleaseState.Ready
        : ECardReleaseState.Released;

    /// <summary>What is found from an arena on in a season, the highest grades last.</summary>
    public static IEnumerable<tc_card> GetCardsOfArena(this TableFacade tableFacade, int arena, int season) =>
        tableFacade
            .GetTable<TableCard>()
            .Where(card => card.arena == arena && card.IsVisibleOnDeck() && card.GetReleaseState(season) == ECardReleaseState.Released)
            .OrderBy(static card => card.grade);

    public static bool IsHideCard(this tc_card? card) => card is null or { hide: > 0 };

    public static bool IsHideCard(this TableCard container, int idCard) => container.GetValue(idCard, false).IsHideCard();

    public static bool IsVisibleOnDeck(this tc_card? card) => card?.IsInGame() == true;

    public static bool IsVisibleOnDeck(this TableCard container, int idCard) => container.GetValue(idCard, false).IsVisibleOnDeck();

    /// <summary>Whether boxes can hold it.</summary>
    public static bool IsInGachaPool(this tc_card? card) => card.IsVisibleOnDeck();

    public static string GetCardIconName(this TableCard container, int idCard) => container[idCard].rid_icon;

    /// <summary>The text id of the card's name.</summary>
    public static string GetCardName(this TableCard container, int idCard) => container[idCard].sid_name;

    public static List<int> GetCardIdsAsRole(this TableCard container, CardRole role) =>
        [.. container.Where(card => card.GetCardRole() == role).Select(static card => card.id_card)];

    public static List<int> GetCardIdsAsGrade(this TableCard container, ECardGrade grade) =>
        [.. container.Where(card => card.GetCardGrade() == grade).Select(static card => card.id_card)];

    /// <summary>Whether there is nothing to tell about the card.</summary>
    public static bool DontShowCardInfoWindow(this tc_card? card) => card is { card_attr_ui: "0" };

    /// <param name="count">Cards beyond those that the last level took.</param>
    public static Markup GetMaxCardCount(int count) =>
        count < 1 ? new Markup("MAX") : Markup.Of($"MAX  <color=#63FF1E>+{Numerals.Write(count)}</color>");

    /// <summary>The two cards to choose from.</summary>
    public static IEnumerable<int> GetCardIds(this tc_dcard dcard) => [dcard.id_item_1, dcard.id_item_2];

    private static ECardGrade ToGrade(int grade) => grade is >= 1 and <= 5 ? (ECardGrade)grade : ECardGrade.Undefined;
}
