namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ServerData;

/// <content>They play with those who wait in vain for somebody else.</content>
internal sealed partial class Residents
{
    /// <summary>Farther apart two players don't meet. Most find somebody much nearer.</summary>
    private const int MostCrownsApart = 700;

    /// <summary>Among so many of the nearest, chance decides.</summary>
    private const int Nearest = 5;

    /// <summary>Somebody of about the same rank whom the player hasn't just met; none where nobody is.</summary>
    public UserServerData? FindOpponent(int crown, Random random, params ProfileRecord[] met)
    {
        var near = server
            .Players.All.Where(resident =>
                IsAwake(resident)
                && Math.Abs(resident.Crown - crown) <= MostCrownsApart
                && !Array.Exists(met, known => known.User.UserIdObservable == resident.Id)
            )
            .OrderBy(resident => Math.Abs(resident.Crown - crown))
            .Take(Nearest)
            .ToArray();
        return near.Length > 0 ? random.GetItems(near, 1)[0].ToBattle(GameMode.pvp_random).User : null;
    }
}
