namespace Vorn.Tiel.Table;

/// <summary>What kind of thing an item is. The table of items holds the member's name.</summary>
public enum EItemCategory
{
    none = 0,
    gold = 1,
    gem = 2,
    strike = 3,
    soul = 4,
    card = 5,
    emote = 6,
    cbox = 7,
    box = 8,

    /// <summary>Several items at once.</summary>
    item_set = 9,

    /// <summary>An item that depends on the player's arena.</summary>
    reward = 10,

    /// <summary>Cards or runes: d for a choice of two, r for surprises, rd for a choice of several.</summary>
    dcard = 11,
    rcard = 12,
    pass = 13,
    battle_skin = 14,
    cash = 15,
    item_gacha = 16,
    shop_item_set = 17,
    exp = 18,
    box_unlock_buff = 19,
    rdcard = 20,
    onyx = 21,
    pass_quest = 22,
    level_pass6 = 23,
    level_pass9 = 24,
    level_pass12 = 25,
    rune = 26,
    rrune = 27,
    drune = 28,
    rdrune = 29,
    ad_gold = 30,
    pass_plus = 31,
    pass_plus_upgrade = 32,
    bloodgem = 33,
    joker = 34,
    league_pass16 = 35,
    league_pass19 = 36,
    league_pass22 = 37,
    login_pass = 38,
    card_skin = 39,
    raid_token = 40,
    login_pass2 = 41,
}
