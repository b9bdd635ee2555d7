namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>What a span of places wins in a race.</summary>
/// <param name="IsShare">Whether places are counted in parts of ten thousand of all.</param>
/// <param name="Items">Items and their counts.</param>
public sealed record RankReward(int RankStart, int RankEnd, bool IsShare, string Icon, IReadOnlyList<(int Id, int Count)> Items)
{
    public static RankReward From(tc_racetrack_clan_reward row) =>
        new(
            row.rank_start,
            row.rank_end,
            row.rank_type == 1,
            row.rid_icon,
            Join(row.id_item_1, row.cnt_1, row.id_item_2, row.cnt_2, row.id_item_3, row.cnt_3)
        );

    public static RankReward From(tc_short_term_race_reward row) =>
        new(
            row.rank_start,
            row.rank_end,
            false,
            row.rid_icon,
            Join(row.id_item_1, row.cnt_1, row.id_item_2, row.cnt_2, row.id_item_3, row.cnt_3)
        );

    /// <summary>"1", "2 ~ 3", or "Top 10%".</summary>
    public void Write(TextSetter text)
    {
        if (IsShare)
            text.SetTextFormat("rank_share", (RankEnd + 50) / 100);
        else
            text.SetRawText(RankStart == RankEnd ? Numerals.Write(RankStart) : $"{Numerals.Write(RankStart)} ~ {Numerals.Write(RankEnd)}");
    }

    private static (int Id, int Count)[] Join(params int[] values) =>
        [.. values.Chunk(2).Select(static pair => (pair[0], pair[1])).Where(static item => item is { Item1: > 0, Item2: > 0 })];
}

/// <summary>One line of what a race brings: the places, and up to three rewards for them. The player's own stands out.</summary>
public sealed class SlotRankRewardPresenter : Presenter<RankReward, bool>
{
    [Part]
    private readonly ImageSetter rankGradeImage = null!;

    [Part]
    private readonly TextSetter rankText = null!;

    [Part]
    private readonly SlotRewardPresenter[] rewardSlots = [];

    [Part]
    private readonly SceneObject ownRoot = null!;

    protected override void OnSetup(RankReward reward, bool isOwn)
    {
        rankGradeImage.SetActive(!reward.IsShare);
        if (!reward.IsShare)
            rankGradeImage.SetImage(reward.Icon);
        reward.Write(rankText);
        ownRoot.SetActive(isOwn);
        foreach (var (place, slot) in rewardSlots.Index())
            if (place < reward.Items.Count)
                slot.HideOnHide(this).Show(reward.Items[place].Id, reward.Items[place].Count);
            else
                slot.Hide();
    }
}
