namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Rules;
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
            ECardGrade.Legendary when box.fortune_cnt > 0 && box.card_grade_cnt_4 == 0 => GetLuckyProbability(box.card_grade_bp_4),
            ECardGrade.Legendary => Of(box.GetBoxType().IsOfLegendaryGroup() ? 1 : box.card_grade_cnt_4, box.card_grade_bp_4),
            _ => 0,
        };

    /// <summary>How likely there is a rune of a type; where the types are left to luck, how likely each rune is of it.</summary>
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

    /// <summary>The cards of a grade that may be in a box.</summary>
    public IEnumerable<(int CardId, int Probability)> GetCards(tc_box box, ECardGrade grade)
    {
        var whole = GetProbability(box, grade);
        if (whole < 1)
            return [];

        var season = serverResponseMap.Get<RMSeasonSchedule>().GetSpan();
        var featured = tableFacade.GetFeaturedCard(season, timeModel.GetServerUnixTimestamp()).CardId;
        return BoxCards
            .Find(tableFacade.GetTableMap(), box, (int)grade, seasonModel.SeasonId.CurrentValue, luckyBoxModel.LuckyCards, featured)
            .Share(whole);
    }

    /// <summary>One in as many boxes as it takes on average: luck may bring a legendary card sooner, and the last box has one for certain.</summary>
    private static int GetLuckyProbability(int chance)
    {
        var (boxes, missed) = (0.0, 1.0);
        for (var i = 0; i < BoxCards.LuckyBoxes; i++)
        {
            boxes += missed;
            missed *= 1 - (double)chance / Certain;
        }

        return (int)(Certain / boxes);
    }

    private static int Of(int certain, int chance) => certain > 0 ? Certain : chance;
}
