namespace Vorn.Tiel.Host.Lockstep;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Host.SyncData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>What a battle starts from. Equal plans give equal battles.</summary>
public sealed record BattlePlan
{
    public GameMode Mode { get; init; } = GameMode.test_single;
    public int Seed { get; init; } = 1;

    /// <summary>Five cards that both players bring.</summary>
    public IReadOnlyList<int> Cards { get; init; } = [11001, 11007, 11008, 11009, 13015];
    public int Tower { get; init; } = 21002;
    public int Level { get; init; } = 11;

    public GameSyncData CreateState()
    {
        var random = new Random(Seed);
        var player1 = CreatePlayer(1, random);
        var player2 = Mode.HasTag_SinglePlay() ? null : CreatePlayer(2, random);
        return Factory.CreateGameData(Mode.ToRuleType(), player1, player2, GameDataParam.Create(Mode), Seed);
    }

    private PlayerSyncData CreatePlayer(int team, Random random)
    {
        var deck = new DeckServerData { Tower = new(Tower, Level) };
        deck.Slots.AddRange(Cards.Select(card => new DeckServerData.DeckSlot(card, Level)));
        return Factory.CreatePlayer(
            Mode.ToRuleType(),
            new UserServerData { IdUser = team, Nick = $"player {team}" },
            new MasteryServerData([]),
            deck,
            null,
            GameDataParam.Create(Mode),
            team,
            random: random
        );
    }
}
