namespace Vorn.Tiel.Server;

using System;
using System.Globalization;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

/// <summary>What the shops offer to a player at this moment, and how often they have bought it.</summary>
internal sealed class Shops(Player player, TableMap tables, Calendar calendar, int now)
{
    private const string Key = "shop_daily.key_timestamp";
    private const string Package = "shop_daily.pkg_id_product";
    private const string Emotes = "shop_daily.emote_pool";
    private const int Slots = 6;
    private const int EmotesPerDay = 3;
    private const int Grades = 4;

    private readonly Belongings belongings = new(player, tables, now);

    private Records Records => player.Records;

    private int Arena => field > 0 ? field : field = belongings.Arena;

    /// <summary>Changes what belongs to the player's day or arena.</summary>
    public void Refresh()
    {
        if (Records[Key] < calendar.LocalDay)
            BeginDay();
        foreach (var shop in tables.shop.Where(row => row is { open: > 0, display_type: "popup" }))
            OfferForArena(shop);
    }

    /// <summary>Puts other goods into the shop of the day.</summary>
    public void DrawGoods()
    {
        Records[Key] = Math.Max(Records[Key] + 1, now);
        var cards = tables.FindCards(Arena, player.Season).Where(row => row.type == (int)CardType.Unit && row.grade <= 3).ToArray();
        Random.Shared.Shuffle(cards);
        cards = [.. cards.OrderBy(IsComplete)];
        for (var slot = 1; slot <= Slots; slot++)
        {
            var card = cards[slot];
            var (count, price) = card.grade switch
            {
                1 => (20, 200),
                2 => (8, 400),
                _ => (2, 1000),
            };
            Records[$"shop_daily.id_item_0{slot}"] = card.id_card;
            Records[$"shop_daily.cnt_0{slot}"] = count;
            Records[$"shop_daily.price_id_item_0{slot}"] = Item.Gold;
            Records[$"shop_daily.price_cnt_0{slot}"] = price;
            Records[$"shop_daily.sold_0{slot}"] = 0;
        }
    }

    public void DrawPackage()
    {
        var packages = tables.shop_product.Where(row => IsIn(row, "daily_pkg") && row.id_product != Records[Package]).ToArray();
        Records[Package] = packages[Random.Shared.Next(packages.Length)].id_product;
    }

    /// <summary>What lies in a place of a shop; none when the player can't buy it now.</summary>
    public tc_shop_product? Find(int idShop, int slot, int keyTimestamp) =>
        tables.shop_product.FirstOrDefault(row =>
            row.id_shop == idShop
            && row.slot == slot
            && row is { open: > 0, hide: 0 }
            && IsOffered(row, keyTimestamp)
            && !IsOwned(row.id_item)
        );

    public bool IsAvailable(tc_shop_product product, int count) =>
        product.counter_type == "none" || Records[GetCounter(product)] + count <= product.purchase_limit;

    public void Count(tc_shop_product product, int count)
    {
        if (product.counter_type != "none")
            Records[GetCounter(product)] += count;
    }

    private string GetCounter(tc_shop_product product) =>
        $"shop_counter.p|{product.counter_type}|{product.id_product}|{calendar.GetPeriod(product.counter_type)}.product_cnt";

    private bool IsIn(tc_shop_product product, string displayType) =>
        tables.shop.GetValue(product.id_shop, false)?.display_type == displayType;

    private bool IsOffered(tc_shop_product product, int keyTimestamp)
    {
        if (tables.shop.GetValue(product.id_shop, false) is not { open: > 0 } shop)
            return false;

        return shop.display_type switch
        {
            "daily_pkg" => keyTimestamp == Records[Key] && product.id_product == Records[Package],
            "daily_emote" => keyTimestamp == Records[Key]
                && Records.GetText(Emotes).Split(';').Contains(product.id_product.ToString(CultureInfo.InvariantCulture)),
            "popup" => Records[GetOffer(product)] > now,
            "onyx" or "bloodgem" => Arena >= product.open_arena,
            _ => IsOpen(shop)
                && (product.open_arena == 0 || product.open_arena == Arena)
                && product.open_season <= player.Season
                && (tables.shop_product.GetValue(product.open_id_product, false) is not { } before || !IsAvailable(before, 1))
                && (shop.open_type != "scheduled" || IsPlanned(product)),
        };
    }

    private bool IsOpen(tc_shop shop)
    {
        if (Arena < shop.open_arena)
            return false;
        if (string.IsNullOrEmpty(shop.open_weekday))
            return true;

        // 0 and 7 are Sunday.
        var today = (int)DateTimeOffset.FromUnixTimeSeconds((long)now + Records["user.tz_offset_sec"]).DayOfWeek;
        return shop.open_weekday.Split(';').Any(day => int.TryParse(day, CultureInfo.InvariantCulture, out var open) && open % 7 == today);
    }

    private bool IsPlanned(tc_shop_product product) =>
        tables.shop_product_schedule.FindCurrent(product.id_product, player.SeasonSpan, now) is not null;

    /// <summary>Nobody pays for what they have.</summary>
    private bool IsOwned(int idItem)
    {
        var season = $"season.p|{player.Season}";
        return belongings.GetCategory(idItem) switch
        {
            EItemCategory.item_set => tables.item_set.Any(row => row.id_item_set == idItem && IsOwned(row.id_item)),
            EItemCategory.emote => Records.Find("list_emote", row => row.GetInt("id_emote") == idItem) is not null,
            EItemCategory.pass => Records[$"{season}.pass"] > 0,
            EItemCategory.pass_plus or EItemCategory.pass_plus_upgrade => Records[$"{season}.pass_plus"] > 0,
            EItemCategory.pass_quest => Records["season_quest.pass"] > 0,
            _ => false,
        };
    }

    private void BeginDay()
    {
        DrawGoods();
        DrawPackage();
        var emotes = tables.shop_product.Where(row => IsIn(row, "daily_emote")).ToArray();
        Random.Shared.Shuffle(emotes);
        Records.Set(Emotes, string.Join(';', emotes.OrderBy(row => IsOwned(row.id_item)).Take(EmotesPerDay).Select(row => row.id_product)));

        // One card of each grade: a lucky box holds no others.
        var lucky = Enumerable.Range(1, Grades).Select(DrawLuckyCard);
        Records.Set("shop_daily.fbox_pool", string.Join(';', lucky));
    }

    /// <summary>Copies of such a card are of little use to the player.</summary>
    private bool IsComplete(tc_card card) =>
        Records[$"card.p|{card.id_card}.lv"] is > 0 and var level && tables.card_lv.GetValue(card.grade, level + 1, false) is null;

    private int DrawLuckyCard(int grade)
    {
        // luck reaches beyond the player's arena
        var cards = tables
            .FindCards(int.MaxValue, player.Season)
            .Where(row => row.grade == grade && row.type == (int)CardType.Unit)
            .ToArray();
        return cards[Random.Shared.Next(cards.Length)].id_card;
    }

    private static string GetOffer(tc_shop_product product) => $"shop_popup.p|{product.id_shop}|{product.slot}.expire_time_u";

    /// <summary>Such an offer stands for some time, and comes back after a break as long as that if nobody took it.</summary>
    private void OfferForArena(tc_shop shop)
    {
        var product = tables.shop_product.FirstOrDefault(row =>
            row.id_shop == shop.id_shop && row.open_arena == Arena && row is { open: > 0, hide: 0 }
        );
        if (product is null || now < Records[GetOffer(product)] + shop.cooltime || !IsAvailable(product, 1))
            return;

        Records[GetOffer(product)] = now + shop.cooltime;
        Records[$"last_timestamp.shop_popup_expire:{shop.id_shop}"] = now + shop.cooltime;
    }
}
