namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Table;

/// <content>Where each kind of item is kept.</content>
internal sealed partial class Belongings
{
    public EItemCategory GetCategory(int idItem) =>
        Enum.TryParse<EItemCategory>(tables.item.GetValue(idItem, false)?.category, out var category) ? category : EItemCategory.none;

    /// <summary>Where the player's number of such an item stands; none for what isn't counted.</summary>
    private (int Held, Action<int> Set)? FindPurse(EItemCategory category)
    {
        var (user, season) = (player.User, player.ThisSeason);
        return category switch
        {
            EItemCategory.gold or EItemCategory.ad_gold => (user.Gold, held => user.Gold = held),
            EItemCategory.gem => (player.Coin.Gem.Free, held => player.Coin.Gem.Free = held),
            EItemCategory.onyx => (user.Onyx, held => user.Onyx = held),
            EItemCategory.bloodgem => (user.BloodGem, held => user.BloodGem = held),
            EItemCategory.exp => (user.Exp, held => user.Exp = held),
            EItemCategory.raid_token => (player.Raid.Token, held => player.Raid.Token = held),
            EItemCategory.strike => (season.Strike, held => season.Strike = held),
            EItemCategory.soul => (season.Soul, held => season.Soul = held),
            _ => null,
        };
    }

    private void Add(tc_item item, int count)
    {
        var category = GetCategory(item.id_item);
        if (FindPurse(category) is { } purse)
        {
            purse.Set(Sum(purse.Held, count));
            if (category == EItemCategory.exp)
            {
                player.User.Level = tables.exp.Where(row => row.exp <= player.User.Exp).Max(row => row.level);
                new Progress(player, tables, now).Review();
            }

            return;
        }

        switch (category)
        {
            case EItemCategory.card:
                AddCards(item.id_item, count);
                break;
            case EItemCategory.rune:
                AddRunes(item.id_item, count);
                break;
            case EItemCategory.joker:
                AddToInventory(item.id_item, count);
                break;
            case EItemCategory.emote:
                player.Emoticons.Put(new EmoticonRecord { EmoticonId = item.id_item });
                break;
            case EItemCategory.battle_skin:
                player.BattleSkins.Put(new BattleSkinRecord { BattleSkinId = item.id_item });
                break;
            case EItemCategory.box_unlock_buff:
                player.HastenBoxes(now, count);
                break;
            default:
                AddPass(category);
                break;
        }
    }

    private void AddPass(EItemCategory category)
    {
        var user = player.User;
        switch (category)
        {
            case EItemCategory.pass:
                AddSeasonPass();
                break;
            case EItemCategory.pass_plus or EItemCategory.pass_plus_upgrade:
                AddSeasonPass();
                player.ThisSeason.PassPlus = true;
                break;
            case EItemCategory.pass_quest:
                player.SeasonQuest.Pass = true;
                break;
            case EItemCategory.level_pass6 or EItemCategory.level_pass9 or EItemCategory.level_pass12:
                user.LevelPass = Math.Max(user.LevelPass, GetStage(category)); // a later stage holds the earlier ones
                break;
            case EItemCategory.league_pass16 or EItemCategory.league_pass19 or EItemCategory.league_pass22:
                user.LeaguePass = Math.Max(user.LeaguePass, GetStage(category)); // a later stage holds the earlier ones
                break;
            case EItemCategory.login_pass:
                (user.LoginPass, user.LoginPassTimeU) = AddDays(user.LoginPassTimeU, user.LoginPass, "login_pass_expiry");
                break;
            case EItemCategory.login_pass2:
                (user.LoginPass2, user.LoginPass2TimeU) = AddDays(user.LoginPass2TimeU, user.LoginPass2, "login_pass2_expiry");
                break;
        }
    }

    /// <summary>With the pass there are more tickets a day, from today on.</summary>
    private void AddSeasonPass()
    {
        if (player.ThisSeason.Pass)
            return;

        player.ThisSeason.Pass = true;
        foreach (var group in tables.game_mode_group)
            if (player.FindTicket(group.game_mode_group) is { } held)
                held.Ticket += group.ticket_cnt_pass - group.ticket_cnt_basis;
    }

    /// <summary>The number at the end of the category's name.</summary>
    public static int GetStage(EItemCategory category) =>
        int.Parse(category.ToString().AsSpan("level_pass".Length + (category >= EItemCategory.league_pass16 ? 1 : 0)));

    /// <summary>Days that are left over from an earlier purchase are added to.</summary>
    /// <returns>How many days the pass holds now, and from when on.</returns>
    private (int Days, int Start) AddDays(int start, int days, string expiry)
    {
        var today = player.GetDay(now);
        var left = (Math.Max(0, start + days * Calendar.Day - today) + Calendar.Day - 1) / Calendar.Day;
        return (Math.Min(left + tables.common.GetInt(expiry), tables.common.GetInt($"{expiry}_max")), today);
    }

    /// <summary>The first copy of a card brings the card itself, and counts like the others.</summary>
    private void AddCards(int idCard, int count)
    {
        var card = player.Cards[idCard];
        if (card.Level == 0)
            card.Level = tables.card_lv.Where(row => row.grade == tables.card[idCard].grade).Min(row => row.lv);
        card.Count = Sum(card.Count, count);
    }

    private void AddRunes(int idRune, int count)
    {
        var rune = player.Runes[idRune];
        rune.CardId = tables.rune[idRune].id_card;
        rune.Level += 0;
        rune.Count = Sum(rune.Count, count);
    }

    /// <summary>Items that lie there until they are used. Equal ones lie together.</summary>
    private void AddToInventory(int idItem, int count)
    {
        var held = player.Inventory.FirstOrDefault(item => item.IdItem == idItem);
        player.Inventory.Put(
            new ItemRecord
            {
                IdInventory = held?.IdInventory ?? GetNewInventoryId(),
                IdItem = idItem,
                Cnt = Sum(held?.Cnt ?? 0, count),
            }
        );
    }

    /// <summary>Whoever has all that can be counted gets no more.</summary>
    private static int Sum(int held, int count) => (int)Math.Min((long)held + count, int.MaxValue);

    private int GetNewInventoryId() => player.Inventory.Select(item => item.IdInventory).DefaultIfEmpty(0).Max() + 1;

    /// <summary>Keeps something until the player has chosen what it becomes.</summary>
    /// <returns>What the client shows, so that they can choose at once.</returns>
    private ObtainedRecord Offer(int idItem, ChoicesRecord choices)
    {
        player.Inventory.Put(
            new ItemRecord
            {
                IdInventory = choices.InventoryId,
                IdItem = idItem,
                Cnt = 1,
                Meta = choices,
            }
        );
        return new ObtainedRecord
        {
            ItemId = idItem,
            Count = 1,
            Choices = choices,
        };
    }
}
