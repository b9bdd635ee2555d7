namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

/// <summary>All that one of the season's passes brings, added up over its tiers.</summary>
public sealed class SlotDorozPassRewardInfoPresenter : Presenter<EPassState>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    /// <summary>The cards in its boxes, from the first grade on.</summary>
    [Part]
    private readonly SlotGetCardGradeAndCountPresenter[] cardCounts = null!;

    [Part]
    private readonly Label goldCountText = null!;

    [Part]
    private readonly Label expCountText = null!;

    [Part]
    private readonly Label boostTimeText = null!;

    [Part]
    private readonly Label bloodGemText = null!;

    [Part]
    private readonly Label rRuneText = null!;

    protected override void OnSetup(EPassState pass)
    {
        bool isPlus = pass == EPassState.PassPlus;
        titleText.SetText(isPlus ? "doroz_pass_plus_purchase_benefit_card" : "doroz_pass_purchase_benefit_card");
        var (first, last) = isPlus
            ? (DorozPassUtility.MaxDorozPassTier + 1, DorozPassUtility.MaxDorozPassPlusTier)
            : (0, DorozPassUtility.MaxDorozPassTier);
        int season = seasonModel.SeasonId.CurrentValue;
        var rewards = Enumerable
            .Range(first, last - first + 1)
            .Select(tier => tableFacade.GetTable<TableSoulReward>().GetValueOrDefault(season, tier))
            .OfType<tc_soul_reward>()
            .Select(row => (Item: tableFacade.GetRealItemId(row.pass_id_item, 1), Count: row.pass_cnt))
            .ToArray();

        ShowCards([.. rewards.Select(reward => tableFacade.GetTable<TableBox>().GetValue(reward.Item, false)).OfType<tc_box>()]);
        Show(goldCountText, EItemCategory.gold);
        Show(expCountText, EItemCategory.exp);
        Show(boostTimeText, EItemCategory.box_unlock_buff);
        Show(bloodGemText, EItemCategory.bloodgem);
        Show(rRuneText, EItemCategory.rrune);

        void Show(Label text, EItemCategory category)
        {
            int sum = rewards.Where(reward => tableFacade.GetRealItemCategory(reward.Item) == category).Sum(static reward => reward.Count);
            text.SetActive(sum > 0);
            text.Text = category switch
            {
                EItemCategory.box_unlock_buff => RewardCount.ToTime(sum),
                EItemCategory.rrune => RewardCount.ToTimes(sum),
                _ => RewardCount.ToNumber(sum),
            };
        }
    }

    private void ShowCards(tc_box[] boxes)
    {
        var (rare, epic, legendary) = (
            boxes.Sum(static box => box.card_grade_cnt_2),
            boxes.Sum(static box => box.card_grade_cnt_3),
            boxes.Sum(static box => box.card_grade_cnt_4)
        );
        int[] counts = [boxes.Sum(static box => box.card_total) - rare - epic - legendary, rare, epic, legendary];
        for (int i = 0; i < cardCounts.Length; i++)
            if (counts[i] > 0)
                cardCounts[i].HideOnHide(this).Show(ECardGrade.Common + i, counts[i]);
            else
                cardCounts[i].Hide();
    }
}
