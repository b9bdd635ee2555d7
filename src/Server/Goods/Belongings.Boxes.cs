namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Rules;

/// <content>Boxes: coins, some experience, and cards or runes of which the rarer ones are partly certain, partly luck.</content>
internal sealed partial class Belongings
{
    private const int MaxGrade = 4;
    private const int BasisPoints = 10_000;
    private const int RuneTypes = 4;

    /// <summary>Cards lie in a box as a few kinds with many copies each.</summary>
    private const int KindsPerGrade = 3;

    /// <summary>Adds what is in a box.</summary>
    /// <returns>The contents; for a box with choices, the box itself.</returns>
    public IReadOnlyList<ObtainedRecord> OpenBox(int idBox)
    {
        var box = tables.box[idBox];
        var cards = DrawCards(box);
        var progress = new Progress(player, tables, now);
        progress.Add("open_box", 1);
        progress.Add($"open_box_type:{box.box_type}", 1);
        List<ObtainedRecord> contents =
        [
            .. Give(Item.Exp, player.Random.Next(box.exp_min, box.exp_max + 1)),
            .. Give(Item.Gold, player.Random.Next(box.gold_min, box.gold_max + 1)),
            .. Give(Item.Gem, player.Random.Next(box.gem_min, box.gem_max + 1)),
        ];
        if (box.draft > 0)
            return [OfferDraft(box, contents, cards)];

        foreach (var (idCard, count) in cards)
            contents.AddRange(Give(idCard, count));
        foreach (var idRune in DrawRunes(box))
            contents.AddRange(Give(idRune, 1));
        return contents;
    }

    /// <summary>Cards that players of an arena can win. Grades that begin in a later arena have theirs all the same.</summary>
    private int[] GetCards(int grade, int arena) =>
        FindCards(grade, arena) is { Length: > 0 } cards ? cards : FindCards(grade, int.MaxValue);

    private int[] FindCards(int grade, int arena) =>
        [.. tables.FindCards(arena, player.Season).Where(row => row.grade == grade).Select(static row => row.id_card)];

    /// <summary>Runes of a type, or of any if it is none.</summary>
    private int[] GetRunes(int type) =>
        Array.ConvertAll(
            BoxRunes.Find(tables, type, player.Cards.Contains, id => (player.Runes[id].Level, player.Runes[id].Count)),
            static row => row.id_rune
        );

    private Dictionary<int, int> DrawCards(tc_box box)
    {
        var counts = new int[MaxGrade + 1];
        (counts[2], counts[3], counts[4]) = (
            box.card_grade_cnt_2 + Draw(box.card_grade_bp_2),
            box.card_grade_cnt_3 + Draw(box.card_grade_bp_3),
            box.card_grade_cnt_4 + Draw(box.card_grade_bp_4)
        );
        if (box.fortune_cnt > 0)
            counts[MaxGrade] = TryLuck(counts[MaxGrade]);
        counts[1] = Math.Max(0, box.card_total - counts.Sum());

        var cards = new Dictionary<int, int>();
        for (var grade = 1; grade <= MaxGrade; grade++)
        {
            var possible = FindCards(box, grade);
            player.Random.Shuffle(possible.Others);
            for (var i = 0; i < counts[grade]; i++)
            {
                var from = possible.Draw(player.Random);
                if (from.Length == 0)
                    break;

                var idCard = from[player.Random.Next(Math.Min(KindsPerGrade, from.Length))];
                cards[idCard] = cards.GetValueOrDefault(idCard) + 1;
            }
        }

        return cards;
    }

    /// <summary>After some lucky boxes without a legendary card, one is certain.</summary>
    private int TryLuck(int count)
    {
        var failures = player.Best.FortuneBoxFailCount + 1;
        if (failures >= BoxCards.LuckyBoxes)
            count = Math.Max(1, count);
        player.Best.FortuneBoxFailCount = count > 0 ? 0 : failures;
        return count;
    }

    /// <summary>Those that windows list for the box.</summary>
    private BoxCards FindCards(tc_box box, int grade) =>
        BoxCards.Find(
            tables,
            box,
            grade,
            player.Season,
            player.ShopDaily.LuckyBoxCardIds,
            tables.box_schedule.FindCurrent(player.SeasonSpan, now)?.id_card ?? 0
        );

    /// <summary>Either all by luck, or those of each type that the box names; a special one may lie on top.</summary>
    private IEnumerable<int> DrawRunes(tc_box box)
    {
        int[] chances = [box.rune_type_bp_1, box.rune_type_bp_2, box.rune_type_bp_3];
        var certain =
            box.rune_type_cnt_0 > 0
                ? new int[RuneTypes]
                : [box.rune_type_cnt_1, box.rune_type_cnt_2, box.rune_type_cnt_3, box.rune_type_cnt_4];
        var types = Enumerable.Range(0, RuneTypes).SelectMany(i => Enumerable.Repeat(i + 1, certain[i])).ToList();
        for (var i = 0; i < box.rune_type_cnt_0; i++)
        {
            var luck = player.Random.Next(Math.Max(1, chances.Sum()));
            types.Add(1 + chances.SkipLast(1).TakeWhile(chance => (luck -= chance) >= 0).Count());
        }

        if (Draw(box.rune_type_bp_4) > 0)
            types.Add(RuneTypes);
        return types.Select(type => GetRunes(type)).Where(ids => ids.Length > 0).Select(Pick);
    }

    private ObtainedRecord OfferDraft(tc_box box, IEnumerable<ObtainedRecord> coins, Dictionary<int, int> cards)
    {
        var choices = new ChoicesRecord { BoxId = box.id_box, InventoryId = GetNewInventoryId() };
        foreach (var coin in coins)
            switch (coin.ItemId)
            {
                case Item.Gold:
                    choices.Gold = coin.Count;
                    break;
                case Item.Gem:
                    choices.Gem = coin.Count;
                    break;
                default:
                    choices.Exp = coin.Count;
                    break;
            }

        foreach (var idCard in cards.Keys)
        {
            var others = FindCards(box, tables.card[idCard].grade).Others.Where(id => !cards.ContainsKey(id)).ToArray();
            if (others.Length > 0)
                choices.Others[idCard] = Pick(others);
        }

        choices.Cards = [.. cards.Where(card => choices.Others.Contains(card.Key)).Select(card => Tell(card.Key, card.Value))];
        return Offer(box.id_box, choices);
    }

    /// <summary>1 with this chance.</summary>
    private int Draw(int basisPoints) => player.Random.Next(BasisPoints) < basisPoints ? 1 : 0;
}
