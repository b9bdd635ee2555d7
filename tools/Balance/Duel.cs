namespace Vorn.Tiel.Balance;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.AI;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Host.SyncData;
using Vorn.Tiel.Server;

/// <summary>A battle of two computer players of one kind, mostly against each other.</summary>
internal sealed record Duel(BattlePlayer First, BattlePlayer Second, string Ai, int Seed)
{
    public GameMode Mode { get; init; } = GameMode.pvp_random;

    /// <summary>Ticks that the first player waits after each deed; 0 for as long as the other one.</summary>
    public int Pause { get; init; }

    public HostResult? Result { get; private init; }
    public int Seconds { get; private init; }

    /// <summary>How long a player could do nothing at most.</summary>
    public int IdleSeconds { get; private init; }

    /// <summary>How long nobody came to the first player's road at most, once one of their bosses had fallen.</summary>
    public int QuietSeconds { get; private init; }

    /// <summary>1 or 2; 0 for a draw.</summary>
    public int Winner => Result?.WinnerIdUser ?? 0;

    public static BattlePlayer CreatePlayer(DeckServerData deck, int crowns) =>
        new(new UserServerData { Nick = "", SeasonCrown = crowns }, deck);

    public Duel Play()
    {
        var param = GameDataParam.Create(Mode);
        var rules = Mode.ToRuleType();
        var random = new Random(Seed);
        var (first, second) = (First with { User = Number(First.User, 1) }, Second with { User = Number(Second.User, 2) });
        var state = Factory.CreateGameData(
            rules,
            first.CreateRecord(rules, param, (TeamType)1, random),
            second.CreateRecord(rules, param, (TeamType)2, random),
            param,
            Seed
        );
        var host = new Host(state);
        var model = host.GetGameData();
        var watches = Array.ConvertAll(model.GetPlayerEnumerable().ToArray(), player => new IdleWatch(model, player));
        HostBattle.Play(
            host,
            _ => Ai,
            Seed,
            prepare: (id, ai) => ai.SetPowerUpLimit(id == 1 ? First.PowerUpLimit : Second.PowerUpLimit),
            getPause: id => id == 1 && Pause > 0 ? Pause : Bot.DefaultAiActionTick,
            watch: () => Array.ForEach(watches, static watch => watch.Look())
        );
        return this with
        {
            Result = host.Result,
            Seconds = host.LastLogicTick / 1000,
            IdleSeconds = watches.Max(static watch => watch.LongestTick) / 1000,
            QuietSeconds = watches[0].Bosses.Select(static boss => boss.QuietTick).DefaultIfEmpty().Max() / 1000,
        };

        static UserServerData Number(UserServerData user, int id) =>
            new()
            {
                IdUser = id,
                Nick = "",
                SeasonCrown = user.SeasonCrown,
            };
    }
}
