namespace Vorn.Tiel.UI;

using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>An invitation to a battle, as the player sees it who chooses a deck for it.</summary>
/// <param name="CardId">The inviter's portrait.</param>
/// <param name="Pass">The inviter has this season's pass.</param>
/// <param name="BattlePresetInfo">The inviter's deck, where it matters.</param>
/// <param name="OnExpired">Once, when the invitation ends.</param>
/// <param name="ExpireTime">By the server's clock, in seconds.</param>
public sealed record BattleRequesterInfo(
    GameMode GameMode,
    string Nick,
    int CardId,
    bool Pass,
    BattlePresetInfo? BattlePresetInfo,
    Observable<bool> OnExpired,
    int ExpireTime
)
{
    /// <summary>The player's decision.</summary>
    public Answer<bool> OnConfirm { get; } = new();
}
