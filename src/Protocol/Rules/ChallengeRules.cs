namespace Vorn.Tiel.Rules;

using System;
using Vorn.Table;

/// <summary>The levels at which everyone plays a challenge, whatever they own.</summary>
public static class ChallengeRules
{
    /// <summary>Of the card that a challenge lends.</summary>
    public const int LockCardLevel = 13;

    /// <inheritdoc cref="LockCardLevel"/>
    public const int LockCardRuneLevel = 8;

    /// <inheritdoc cref="LockCardLevel"/>
    public const int LockCardSpecialRuneLevel = 5;

    private const int SpecialRune = 4;

    /// <summary>No card is below the level at which its grade begins.</summary>
    public static int GetChallengeLevel(this TableCardLv levels, tc_challenge? challenge, int grade, bool isLent) =>
        isLent ? LockCardLevel : Math.Max(challenge?.card_lv_cap ?? 0, levels.GetCardBaseLevel(grade));

    /// <summary>0 where the challenge does without such runes.</summary>
    public static int GetRuneLevel(this tc_challenge challenge, tc_rune rune, bool isLent) =>
        (isLent, rune.type == SpecialRune) switch
        {
            (true, false) => LockCardRuneLevel,
            (true, true) => LockCardSpecialRuneLevel,
            (false, false) => challenge.rune_lv_cap,
            (false, true) => challenge.srune_lv_cap,
        };
}
