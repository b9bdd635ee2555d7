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

    /// <summary>Its cards, most of them in boxes, from the first grade on.</summary>
    [Part]
    private readonly SlotGetCardGradeAndCountPresenter[] cardCounts = null!;

    [Part]
    private readonly Label gemCountText = null!;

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
        var isPlus = pass == EPassState.PassPlus;
        titleText.SetText(isPlus ? "doroz_pass_plus_purchase_benefit_card" : "doroz_pass_purchase_benefit_card");
        var (first, last) = isPlus
            ? (DorozPassUtility.MaxDorozPassTier + 1, DorozPassUtility.MaxDorozPassPlusTier)
            : (0, DorozPassUtility.MaxDorozPassTier);
        var season = seasonModel.SeasonId.CurrentValue;
        var rewards = Enumerable
            .Range(first, last - first + 1)
            .Select(tier => tableFacade.GetTable<TableSoulReward>().GetValueOrDefault(season, tier))
            .OfType<tc_soul_reward>()
            .Select(row => (Item: tableFacade.GetRealItemId(row.pass_id_item, 1), Count: row.pass_cnt))
            .Where(reward => Exists(reward.Item))
            .ToArray();

        ShowCards(rewards);
        Show(gemCountText, EItemCategory.gem);
        Show(goldCountText, EItemCategory.gold);
        Show(expCountText, EItemCategory.exp);
        Show(boostTimeText, EItemCategory.box_unlock_buff);
        Show(bloodGemText, EItemCategory.bloodgem);
        Show(rRuneText, EItemCategory.rrune, EItemCategory.rdrune);

        void Show(Label text, params EItemCategory[] kinds)
        {
            var sum = rewards
                .Where(reward => kinds.Contains(tableFacade.GetRealItemCategory(reward.Item)))
                .Sum(static reward => reward.Count);
            text.SetActive(sum > 0);
            text.Text = kinds[0] switch
            {
                EItemCategory.box_unlock_buff => RewardCount.ToTime(sum),
                EItemCategory.rrune => RewardCount.ToTimes(sum),
                _ => RewardCount.ToNumber(sum),
            };
        }
    }

    private bool Exists(int itemId)
    {
        var exists = tableFacade.GetTable<TableItem>().GetValue(itemId, false) is not null;
        if (!exists)
            Log.Error($"-76265|WindowDorozPassPurchaseInfoPresenter - not exist item id {itemId}");
        return exists;
    }

    private void ShowCards((int Item, int Count)[] rewards)
    {
        var counts = new int[cardCounts.Length];
        foreach (var (item, count) in rewards)
            if (tableFacade.GetTable<TableBox>().GetValue(item, false) is { } box)
            {
                counts[0] += box.card_total - box.card_grade_cnt_2 - box.card_grade_cnt_3 - box.card_grade_cnt_4;
                counts[1] += box.card_grade_cnt_2;
                counts[2] += box.card_grade_cnt_3;
                counts[3] += box.card_grade_cnt_4;
            }
            else if (tableFacade.GetTable<TableRcard>().GetValue(item, false) is { } cards && cards.grade <= counts.Length)
                counts[cards.grade - 1] += cards.cnt * count;

        for (var i = 0; i < cardCounts.Length; i++)
            if (counts[i] > 0)
                cardCounts[i].HideOnHide(this).Show(ECardGrade.Common + i, counts[i]);
            else
                cardCounts[i].Hide();
    }
}
