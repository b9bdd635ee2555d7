namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Table;

/// <summary>What boxes may hold, and how likely it is: in ten-thousandths.</summary>
public sealed class BoxOdds(
    TableFacade tableFacade,
    ISeasonModel seasonModel,
    ITimeModel timeModel,
    ILuckyBoxModel luckyBoxModel,
    ServerResponseMap serverResponseMap
)
{
    private const int Certain = 10_000;

    /// <summary>How likely there is at least one card of a grade.</summary>
    public static int GetProbability(tc_box box, ECardGrade grade) =>
        grade switch
        {
            ECardGrade.Common => Of(box.card_total - box.card_grade_cnt_2 - box.card_grade_cnt_3 - box.card_grade_cnt_4, 0),
            ECardGrade.Rare => Of(box.card_grade_cnt_2, box.card_grade_bp_2),
            ECardGrade.Epic => Of(box.card_grade_cnt_3, box.card_grade_bp_3),
            ECardGrade.Legendary => Of(box.GetBoxType().IsOfLegendaryGroup() ? 1 : box.card_grade_cnt_4, box.card_grade_bp_4),
            _ => 0,
        };

    /// <summary>How likely there is at least one rune of a type.</summary>
    public static int GetProbability(tc_box box, ERuneType type)
    {
        var (count, chance) = type switch
        {
            ERuneType.Type1 => (box.rune_type_cnt_1, box.rune_type_bp_1),
            ERuneType.Type2 => (box.rune_type_cnt_2, box.rune_type_bp_2),
            ERuneType.Type3 => (box.rune_type_cnt_3, box.rune_type_bp_3),
            ERuneType.Type4 => (box.rune_type_cnt_4, box.rune_type_bp_4),
            _ => (0, 0),
        };
        return Of(box.rune_type_cnt_0 > 0 ? 0 : count, chance);
    }

    /// <summary>The cards of a grade that may be in a box. Lucky ones are as likely as all others together; legendary ones keep others out.</summary>
    public IReadOnlyList<(int CardId, int Probability)> GetCards(tc_box box, ECardGrade grade)
    {
        int whole = GetProbability(box, grade);
        if (whole < 1)
            return [];

        tc_card[] all =
        [
            .. tableFacade
                .GetTable<TableCard>()
                .Where(card => card.GetCardGrade() == grade && card.IsInGachaPool() && card.season <= seasonModel.SeasonId.CurrentValue),
        ];
        var fitting = Array.FindAll(all, FindRule(box, grade));
        int[] cards = Array.ConvertAll(fitting.Length > 0 ? fitting : all, static card => card.id_card);
        int[] lucky = box.fortune_cnt > 0 ? Array.FindAll(cards, luckyBoxModel.IsLuckyCard) : [];
        if (lucky.Length == 0)
            return Array.ConvertAll(cards, id => (id, whole / cards.Length));
        if (grade == ECardGrade.Legendary || lucky.Length == cards.Length)
            return Array.ConvertAll(lucky, id => (id, whole / lucky.Length));

        int[] others = [.. cards.Except(lucky)];
        return [.. lucky.Select(id => (id, whole / 2 / lucky.Length)), .. others.Select(id => (id, whole / 2 / others.Length))];
    }

    private static int Of(int certain, int chance) => certain > 0 ? Certain : chance;

    /// <summary>Most boxes hold the cards of their arena.</summary>
    private Predicate<tc_card> FindRule(tc_box box, ECardGrade grade)
    {
        bool isLegendary = grade == ECardGrade.Legendary;
        int arena = Math.Max(1, box.arena);
        switch (box.GetBoxType())
        {
            case EBoxType.Contract when isLegendary:
                var season = serverResponseMap.Get<RMSeasonSchedule>().GetSpan();
                int featured = tableFacade.GetFeaturedCard(season, timeModel.GetServerUnixTimestamp()).CardId;
                return card => card.id_card == featured;
            case EBoxType.GroupAttack or EBoxType.GroupAssistant when isLegendary || box.unit_role_legend_only == 0:
                var roles = box.GetCardRoles() ?? [];
                return card => roles.Contains(card.GetCardRole()) && (isLegendary || card.arena <= arena);
            default:
                if (isLegendary && box.GetBoxType().IsOfLegendaryGroup())
                {
                    var surprise = FindSurprise(box.id_box).ToHashSet();
                    return card => surprise.Contains(card.id_card);
                }

                return card => card.arena <= arena || (box.fortune_cnt > 0 && luckyBoxModel.IsLuckyCard(card.id_card));
        }
    }

    /// <summary>What the shop adds to a box.</summary>
    private IEnumerable<int> FindSurprise(int boxId)
    {
        var sets = tableFacade.GetTable<TableShopItemSet>();
        int set = sets.FirstOrDefault(row => row.id_item == boxId)?.id_shop_item_set ?? 0;
        int gacha =
            sets.FirstOrDefault(row =>
                row.id_shop_item_set == set && tableFacade.GetTable<TableItem>().GetItemCategory(row.id_item) == EItemCategory.item_gacha
            )?.id_item
            ?? 0;
        return gacha > 0 ? tableFacade.GetItemIdsInGacha(gacha) ?? [] : [];
    }
}
