namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Enum;

/// <content>How many crowns a battle is worth.</content>
internal sealed partial class BattleResults
{
    private const int MeanCrowns = 30;
    private const int MaxCrownBonus = 15;

    /// <summary>Whoever has fewer crowns loses none.</summary>
    private const int SafeCrowns = 100;

    /// <summary>Opponents count as if they had so many at least: newcomers climb fast, and see a new arena every few days.</summary>
    private const int LeastRank = 450;

    /// <summary>The more the other one has, the more there is to win.</summary>
    private int GetCrownChange(BattlePlayer player)
    {
        if (battle.Mode != GameMode.pvp_random || battle.Players.FirstOrDefault(other => other != player) is not { } opponent)
            return 0;

        var rank = Math.Max(opponent.User.SeasonCrown, LeastRank);
        var bonus = Math.Clamp((rank - player.User.SeasonCrown) / 20, -MaxCrownBonus, MaxCrownBonus);
        if (result!.WinnerIdUser == player.Id)
            return IsForNothing ? 0 : MeanCrowns + bonus;

        return player.User.SeasonCrown < SafeCrowns ? 0 : -(MeanCrowns - bonus) / 2;
    }
}
