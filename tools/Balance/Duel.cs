namespace Vorn.Tiel.Balance;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Host.SyncData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Server;

/// <summary>Two computer players of one kind with as many crowns, each with a deck.</summary>
internal sealed record Duel(DeckServerData First, DeckServerData Second, int Crowns, string Ai, int Seed)
{
    /// <summary>1 or 2; 0 for a draw.</summary>
    public int Winner { get; private init; }
    public int Seconds { get; private init; }

    public Duel Play()
    {
        var param = GameDataParam.Create(GameMode.pvp_random);
        var random = new Random(Seed);
        var state = Factory.CreateGameData(RuleType.Pvp, CreatePlayer(First, 1), CreatePlayer(Second, 2), param, Seed);
        var host = HostBattle.Play(state, Ai, Seed);
        return this with { Winner = host.Result?.WinnerIdUser ?? 0, Seconds = host.LastLogicTick / 1000 };

        PlayerSyncData CreatePlayer(DeckServerData deck, int id)
        {
            var user = new UserServerData
            {
                IdUser = id,
                Nick = "",
                SeasonCrown = Crowns,
            };
            return new BattlePlayer(user, deck).CreateRecord(RuleType.Pvp, param, (TeamType)id, random);
        }
    }
}
