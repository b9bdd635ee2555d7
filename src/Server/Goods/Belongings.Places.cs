namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Table;

/// <content>Where each kind of item is kept.</content>
internal sealed partial class Belongings
{
    public EItemCategory GetCategory(int idItem) =>
        Enum.TryParse<EItemCategory>(tables.item.GetValue(idItem, false)?.category, out var category) ? category : EItemCategory.none;

    /// <summary>Where the player's number of such an item stands; none for what isn't counted.</summary>
    private string? FindPurse(EItemCategory category) =>
        category switch
        {
            EItemCategory.gold or EItemCategory.ad_gold => "user.gold",
            EItemCategory.gem => "coin.gem.free",
            EItemCategory.onyx => "user.onyx",
            EItemCategory.bloodgem => "user.bloodgem",
            EItemCategory.exp => "user.exp",
            EItemCategory.raid_token => "raid.raid_token",
            EItemCategory.strike => $"season.p|{player.Season}.strike",
            EItemCategory.soul => $"season.p|{player.Season}.soul",
            _ => null,
        };

    private void Add(tc_item item, int count)
    {
        var category = GetCategory(item.id_item);
        if (FindPurse(category) is { } purse)
        {
            Records[purse] += count;
            if (category == EItemCategory.exp)
            {
                Records["user.level"] = tables.exp.Where(row => row.exp <= Records["user.exp"]).Max(row => row.level);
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
                Records.Put("list_emote", new JsonData { ["id_emote"] = item.id_item });
                break;
            case EItemCategory.battle_skin:
                Records.Put("list_battle_skin", new JsonData { ["id_battle_skin"] = item.id_item });
                break;
            case EItemCategory.box_unlock_buff:
                Records["last_timestamp.box_unlock_buff"] = Math.Max(now, Records["last_timestamp.box_unlock_buff"]) + count;
                break;
            default:
                AddPass(category);
                break;
        }
    }

    private void AddPass(EItemCategory category)
    {
        var season = $"season.p|{player.Season}";
        switch (category)
        {
            case EItemCategory.pass:
                Records[$"{season}.pass"] = 1;
                break;
            case EItemCategory.pass_plus or EItemCategory.pass_plus_upgrade:
                (Records[$"{season}.pass"], Records[$"{season}.pass_plus"]) = (1, 1);
                break;
            case EItemCategory.pass_quest:
                Records["season_quest.pass"] = 1;
                break;
            case EItemCategory.level_pass6 or EItemCategory.level_pass9 or EItemCategory.level_pass12:
                Records["user.level_pass"] = Math.Max(Records["user.level_pass"], GetStage(category)); // a later stage holds the earlier ones
                break;
            case EItemCategory.league_pass16 or EItemCategory.league_pass19 or EItemCategory.league_pass22:
                Records["user.league_pass"] = Math.Max(Records["user.league_pass"], GetStage(category)); // a later stage holds the earlier ones
                break;
            case EItemCategory.login_pass or EItemCategory.login_pass2:
                AddDays($"user.{category}", $"{category}_expiry");
                break;
        }
    }

    /// <summary>The number at the end of the category's name.</summary>
    private static int GetStage(EItemCategory category) =>
        int.Parse(category.ToString().AsSpan("level_pass".Length + (category >= EItemCategory.league_pass16 ? 1 : 0)));

    /// <summary>Days that are left over from an earlier purchase are added to.</summary>
    private void AddDays(string pass, string expiry)
    {
        var today = now - (now + tables.common.GetInt("global_timezone_offset_sec")) % DaySeconds;
        var left = Math.Max(0, Records[$"{pass}_time_u"] + Records[pass] * DaySeconds - today) / DaySeconds;
        Records[pass] = Math.Min(left + tables.common.GetInt(expiry), tables.common.GetInt($"{expiry}_max"));
        Records[$"{pass}_time_u"] = today;
    }

    /// <summary>The first copy of a card brings the card itself, and counts like the others.</summary>
    private void AddCards(int idCard, int count)
    {
        var card = $"card.p|{idCard}";
        if (Records[$"{card}.lv"] == 0)
            Records[$"{card}.lv"] = tables.card_lv.Where(row => row.grade == tables.card[idCard].grade).Min(row => row.lv);
        Records[$"{card}.cnt"] += count;
    }

    private void AddRunes(int idRune, int count)
    {
        var rune = $"rune.p|{idRune}";
        Records[$"{rune}.id_card"] = tables.rune[idRune].id_card;
        Records[$"{rune}.lv"] += 0;
        Records[$"{rune}.cnt"] += count;
    }

    /// <summary>Items that lie there until they are used. Equal ones lie together.</summary>
    private void AddToInventory(int idItem, int count)
    {
        var held = Records.Find("list_item", row => row.GetInt("id_item") == idItem);
        PutIntoInventory(held?.GetInt("id_inventory") ?? GetNewInventoryId(), idItem, (held?.GetInt("cnt") ?? 0) + count, null);
    }

    private int GetNewInventoryId() => Records.GetList("list_item").Select(row => row.GetInt("id_inventory")).DefaultIfEmpty(0).Max() + 1;

    private void PutIntoInventory(int idInventory, int idItem, int count, JsonData? meta) =>
        Records.Put(
            "list_item",
            new JsonData
            {
                ["id_inventory"] = idInventory,
                ["id_item"] = idItem,
                ["cnt"] = count,
                ["meta"] = meta,
            }
        );
}
