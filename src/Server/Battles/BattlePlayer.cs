namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Host.SyncData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>What somebody brings into a battle.</summary>
internal sealed record BattlePlayer(UserServerData User, DeckServerData Deck)
{
    public IReadOnlyCollection<(int IdMastery, int Points)> Masteries { get; init; } = [];
    public IReadOnlyList<RuneServerData> Runes { get; init; } = [];

    /// <summary>Who plays in place of a person.</summary>
    public string? AiName { get; init; }

    public int Id => User.IdUser;

    public PlayerSyncData CreateRecord(RuleType ruleType, GameDataParam param, TeamType team, Random random) =>
        Factory.CreatePlayer(ruleType, User, new MasteryServerData(Masteries), Deck, Runes, param, (int)team, random: random);
}
