namespace Vorn.CommonData.Enum;

/// <summary>The family of battle rules that a mode is played by.</summary>
public enum RuleType : byte
{
    Invalid = 0,
    Single = 1,
    Pvp = 2,
    Coop = 3,
    PvpChallengeMana = 4,
    Raid = 5,
    Racetrack = 6,
    Push = 7,
}

/// <summary>A yes-or-no trait of a mode.</summary>
public enum GameModeTag : byte
{
    invalid = 0,
    pvp = 1,
    friend = 2,
    clan = 3,
    inf = 4,
    ban_card = 5,
    inf_hard = 6,
    raid = 7,
    racetrack = 8,
    push = 9,
    challenge = 10,
    mana_cap = 11,
    test = 12,
    single_play = 13,
}

/// <summary>A trait of a mode that has a number or a list of numbers.</summary>
public enum GameModeAttr : byte
{
    invalid = 0,
    init_tower_hp = 1,
    id_raid = 2,
    cost_token_p1 = 3,
    cost_token_p2 = 4,
    wave_per_round = 5,
    lock_card = 6,
    id_preset = 7,
    mana_cap = 8,
    boss_mana = 9,
    ban_role = 10,
    ban_grade = 11,
    mob_kill_mana_rate = 12,
    id_wave_set = 13,
    bomb_per_wave = 14,
    bomb_timer = 15,
    star_down_timer = 16,
}
