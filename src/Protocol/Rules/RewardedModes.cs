namespace Vorn.Tiel.Rules;

using Vorn.CommonData.Enum;

/// <summary>Which battles bring something. Duels between players who know each other don't: they could let each other win. Challenges have prizes of their own.</summary>
public static class RewardedModes
{
    public static bool Contains(GameMode mode) =>
        mode is not (GameMode.pvp_friend or GameMode.pvp_clan) && !mode.HasTag(GameModeTag.challenge);
}
