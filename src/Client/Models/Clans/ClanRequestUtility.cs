namespace Vorn.Tiel.Model;

using System;
using R3;
using Vorn.Table;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

/// <summary>The rules of asking the clan for cards, and of giving them.</summary>
public static class ClanRequestUtility
{
    /// <summary>Seconds for which new members can't give.</summary>
    public const int ClanDonateCoolTimeAfterJoin = ClanRules.DonateDelay;

    private static readonly ReactiveProperty<DayOfWeek> BonusDay = new(ClanRules.EpicRequestDay);

    /// <summary>On this day epic cards can be asked for.</summary>
    public static ReadOnlyReactiveProperty<DayOfWeek> BonusCardRequestDayOfWeek => BonusDay;

    /// <summary>For developers, who can't wait for Sunday.</summary>
    public static void FakeBonusCardRequestDayOfWeek(DayOfWeek day) => BonusDay.Value = day;

    /// <summary>What giving one copy of a card brings.</summary>
    public static int GetCardDonatePoint(TableFacade tableFacade, int cardId) =>
        tableFacade.GetTable<TableCard>().GetValue(cardId, false)?.GetCardGrade()
            is { } grade
                and <= ECardGrade.Epic
                and >= ECardGrade.Common
            ? tableFacade.GetTable<TableCommon>().GetIntValueOrDefault($"card_donate_point_{(int)grade}", 0)
            : 0;

    /// <summary>Whether the player has copies of a card that they can give away.</summary>
    public static bool HasSpare(TableFacade tableFacade, int cardId, int level, int count) =>
        tableFacade.GetTable<TableCardLv>().CountSpare((int)tableFacade.GetCardGrade(cardId), level, count) > 0;
}
