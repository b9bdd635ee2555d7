namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

/// <summary>What the shops offer to a player at this moment, and how often they have bought it.</summary>
internal sealed class Shops(Player player, TableMap tables, Calendar calendar, int now)
{
    private const int EmotesPerDay = 3;
    private const int Grades = 4;

    /// <summary>So many of the day's goods are cards of the deck in use.</summary>
    private const int GoodsForDeck = 2;

    /// <summary>Epic cards are worth waiting for: before this arena the shop of the day has none.</summary>
    private const int FirstArenaOfEpics = 4;

    private readonly Belongings belongings = new(player, tables, now);

    private ShopDailyRecord Daily => player.ShopDaily;

    private int Arena => field > 0 ? field : field = belongings.Arena;

    /// <summary>Changes what belongs to the player's day or arena.</summary>
    public void Refresh()
    {
        if (Daily.KeyTimestamp < calendar.LocalDay)
            BeginDay();
        foreach (var shop in tables.shop.Where(row => row is { open: > 0, display_type: "popup" }))
            OfferForArena(shop);
    }

    /// <summary>Puts other goods into the shop of the day.</summary>
    public void DrawGoods()
    {
        Daily.KeyTimestamp = Math.Max(Daily.KeyTimestamp + 1, now);
        var highest = Arena < FirstArenaOfEpics ? 2 : 3;
        var cards = tables.FindCards(Arena, player.Season).Where(row => row.type == (int)CardType.Unit && row.grade <= highest).ToArray();
        player.Random.Shuffle(cards);

        // Some of what the player plays with, so that there is always something to save up for.
        var deck = Enumerable.Range(1, DeckRecord.UnitCount).Select(place => player.Decks[player.User.PresetId].Units[place]).ToArray();
        var played = cards.Where(card => deck.Contains(card.id_card) && !IsComplete(card)).Take(GoodsForDeck).ToArray();
        cards = [.. played, .. cards.Except(played).OrderBy(IsComplete)];
        for (var slot = 1; slot <= ShopRules.DailySlots; slot++)
        {
            var card = cards[slot - 1];
            var (count, price) = card.grade switch
            {
                1 => (20, 200),
                2 => (8, 400),
                _ => (2, 2000),
            };
            var product = Daily.Products[slot];
            (product.ItemId, product.ItemCount, product.SoldOut) = (card.id_card, count, false);
            (product.PriceId, product.Price) = (Item.Gold, price);
        }
    }

    /// <summary>How often the player may have another package today.</summary>
    public int PackageRefreshes =>
        ShopRules.GetPackageRefreshes(tables.common.GetInt("shop_daily_refresh_cnt"), tables.shop_product.Where(IsPackage));

    /// <summary>Puts another package there, which can be bought.</summary>
    public void DrawPackage()
    {
        var packages = tables
            .shop_product.Where(row => IsPackage(row) && row.id_product != Daily.PackageProductId && IsAvailable(row, 1))
            .ToArray();
        if (packages.Length > 0)
            Daily.PackageProductId = packages[player.Random.Next(packages.Length)].id_product;
    }

    /// <summary>What lies in a place of a shop; none when the player can't buy it now.</summary>
    public tc_shop_product? Find(int idShop, int slot, int keyTimestamp) =>
        tables.shop_product.FirstOrDefault(row =>
            row.id_shop == idShop
            && row.slot == slot
            && row.IsForSale()
            && IsOffered(row, keyTimestamp)
            && GetBeginning(row.id_item) is var beginning
            && (beginning == 0 || beginning == keyTimestamp)
            && !IsOwned(row.id_item)
        );

    public bool IsAvailable(tc_shop_product product, int count) =>
        product.counter_type == "none" || GetCounter(product).ProductCount + count <= product.purchase_limit;

    public void Count(tc_shop_product product, int count)
    {
        if (product.counter_type != "none")
            GetCounter(product).ProductCount += count;
    }

    private ShopCounterRecord GetCounter(tc_shop_product product) =>
        player.ShopCounters[(product.counter_type, product.id_product, calendar.GetPeriod(product.counter_type))];

    private bool IsPackage(tc_shop_product product) => product.IsForSale() && IsIn(product, "daily_pkg");

    private bool IsIn(tc_shop_product product, string displayType) =>
        tables.shop.GetValue(product.id_shop, false)?.display_type == displayType;

    private bool IsOffered(tc_shop_product product, int keyTimestamp)
    {
        if (tables.shop.GetValue(product.id_shop, false) is not { open: > 0 } shop)
            return false;

        return shop.display_type switch
        {
            "daily_pkg" => keyTimestamp == Daily.KeyTimestamp && product.id_product == Daily.PackageProductId,
            "daily_emote" => keyTimestamp == Daily.KeyTimestamp && Daily.EmoticonProductIds.Contains(product.id_product),
            "popup" => GetOffer(product).ExpireTime > now,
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

        return shop.GetOpenDays().Contains((int)calendar.LocalDayOfWeek);
    }

    private bool IsPlanned(tc_shop_product product) =>
        tables.shop_product_schedule.FindCurrent(product.id_product, player.SeasonSpan, now) is not null;

    /// <summary>
    /// Since when goods are what they are now: the next season has another pass, the next day other lucky cards. Whoever was asked about those
    /// before doesn't get these. 0 for what stays the same.
    /// </summary>
    private int GetBeginning(int idItem) =>
        belongings.GetCategory(idItem) switch
        {
            EItemCategory.item_set => tables
                .item_set.Where(row => row.id_item_set == idItem)
                .Select(row => GetBeginning(row.id_item))
                .DefaultIfEmpty()
                .Max(),
            EItemCategory.pass or EItemCategory.pass_plus or EItemCategory.pass_plus_upgrade => player.SeasonSchedule.StartDateLine,
            EItemCategory.pass_quest => player.SeasonQuest.StartTime,
            EItemCategory.box when tables.box.GetValue(idItem, false) is { fortune_cnt: > 0 } => Daily.KeyTimestamp,
            _ => 0,
        };

    /// <summary>Nobody pays for what they have.</summary>
    private bool IsOwned(int idItem)
    {
        var (category, user) = (belongings.GetCategory(idItem), player.User);
        return category switch
        {
            EItemCategory.item_set => tables.item_set.Any(row => row.id_item_set == idItem && IsOwned(row.id_item)),
            EItemCategory.emote => player.Emoticons.Any(emoticon => emoticon.EmoticonId == idItem),
            EItemCategory.pass => player.ThisSeason.Pass,
            EItemCategory.pass_plus or EItemCategory.pass_plus_upgrade => player.ThisSeason.PassPlus,
            EItemCategory.pass_quest => player.SeasonQuest.Pass,
            EItemCategory.level_pass6 or EItemCategory.level_pass9 or EItemCategory.level_pass12 => user.LevelPass
                >= Belongings.GetStage(category),
            EItemCategory.league_pass16 or EItemCategory.league_pass19 or EItemCategory.league_pass22 => user.LeaguePass
                >= Belongings.GetStage(category),
            EItemCategory.login_pass => !MayExtend(user.LoginPassTimeU, user.LoginPass, "login_pass_expiry"),
            EItemCategory.login_pass2 => !MayExtend(user.LoginPass2TimeU, user.LoginPass2, "login_pass2_expiry"),
            _ => false,
        };
    }

    /// <summary>Whether all days that another purchase brings would count.</summary>
    private bool MayExtend(int start, int days, string expiry) =>
        AttendanceRules.MayExtendPass(
            Math.Max(0, start + days * Calendar.Day - now),
            tables.common.GetInt(expiry),
            tables.common.GetInt($"{expiry}_max")
        );

    private void BeginDay()
    {
        DrawGoods();
        DrawPackage();
        var emotes = tables.shop_product.Where(row => IsIn(row, "daily_emote")).ToArray();
        player.Random.Shuffle(emotes);
        Daily.EmoticonProductIds = [.. emotes.OrderBy(row => IsOwned(row.id_item)).Take(EmotesPerDay).Select(row => row.id_product)];

        // One card of each grade: a lucky box holds no others.
        Daily.LuckyBoxCardIds = [.. Enumerable.Range(1, Grades).Select(DrawLuckyCard)];
    }

    /// <summary>Copies of such a card are of little use to the player.</summary>
    private bool IsComplete(tc_card card) =>
        player.Cards[card.id_card].Level is > 0 and var level && tables.card_lv.GetValue(card.grade, level + 1, false) is null;

    private int DrawLuckyCard(int grade)
    {
        // luck reaches beyond the player's arena
        var cards = tables
            .FindCards(int.MaxValue, player.Season)
            .Where(row => row.grade == grade && row.type == (int)CardType.Unit)
            .ToArray();
        if (Array.FindAll(cards, card => !IsComplete(card)) is { Length: > 0 } wanted)
            cards = wanted;
        return cards[player.Random.Next(cards.Length)].id_card;
    }

    private ShopOfferRecord GetOffer(tc_shop_product product) => player.ShopOffers[(product.id_shop, product.slot)];

    /// <summary>Such an offer stands for some time, and comes back after a break as long as that if nobody took it.</summary>
    private void OfferForArena(tc_shop shop)
    {
        var product = tables.shop_product.FirstOrDefault(row => row.id_shop == shop.id_shop && row.open_arena == Arena && row.IsForSale());
        if (product is null || now < GetOffer(product).ExpireTime + shop.cooltime || !IsAvailable(product, 1))
            return;

        GetOffer(product).ExpireTime = now + shop.cooltime;
        player.LastTimestamp.ShopOfferExpireTimes[shop.id_shop] = now + shop.cooltime;
    }
}
