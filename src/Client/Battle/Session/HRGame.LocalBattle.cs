namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using global::System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Host.Service;
using Vorn.Tiel.Host.SyncData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;

/// <summary>Battles that run on this device.</summary>
public sealed partial class HRGame
{
    /// <summary>What a player brings into a battle on this device.</summary>
    public readonly record struct PlayerInfo(IUserInfo UserInfo, ICurrentCardDeck CardDeck)
    {
        public IReadOnlyCollection<(int IdMastery, int Points)> Masteries { get; init; } = [];
        public IReadOnlyList<RuneServerData> Runes { get; init; } = [];
        public int Crown { get; init; }
        public int ClanId { get; init; }
        public string? ClanName { get; init; }
        public int ClanMarkId { get; init; }
        public int SeasonPass { get; init; }
    }

    /// <summary>Starts a battle, or joins the one that was left without finishing it.</summary>
    /// <param name="randomSeed">0 draws one.</param>
    /// <param name="idWaveSet">0 leaves the choice to the mode.</param>
    /// <param name="playerInfos">The player at this device, then the other one if the mode has two.</param>
    /// <returns>Not while another battle runs.</returns>
    public bool StartGame(GameMode gameMode, int randomSeed, bool saveReplay, int idWaveSet, params ReadOnlySpan<PlayerInfo> playerInfos)
    {
        if (client != null)
        {
            HrLogger.e($"-76074|[{gameMode}] 이미 존재하는 Client가 있음");
            return false;
        }

        (replay, this.saveReplay) = (false, saveReplay);
        PlayerUserId = playerInfos[0].UserInfo.UserId;
        var isNew = service is null;
        service ??= CreateLocalService(gameMode, randomSeed, idWaveSet, playerInfos);
        Join(new HRClient(PlayerUserId, saveReplay, time), service);
        if (isNew)
        {
            serviceTickPerSec = NormalTickPerSec;
            service.Start();
        }

        return true;
    }

    private LocalService CreateLocalService(GameMode gameMode, int randomSeed, int idWaveSet, ReadOnlySpan<PlayerInfo> playerInfos)
    {
        if (randomSeed == 0)
            randomSeed = Random.Shared.Next();

        // Both players' records draw from one sequence, the first one's first.
        var random = new Random(randomSeed);
        var ruleType = gameMode.ToRuleType();
        var param = GameDataParam.Create(gameMode);
        var ally = CreatePlayerArgs(ruleType, playerInfos[0], param, random, TeamType.Team01);
        var enemy = ruleType == RuleType.Single ? null : CreatePlayerArgs(ruleType, playerInfos[1], param, random, TeamType.Team02);
        var state = Factory.CreateGameData(ruleType, ally, enemy, param, randomSeed);
        if (idWaveSet > 0)
            state.IdWaveSet = idWaveSet;
        return new LocalService(0, new Host(state), 0, time);
    }

    /// <summary>Another card takes the place of one that the tables lack.</summary>
    private static void ReplaceUnknown(RuleType ruleType, List<DeckServerData.DeckSlot> cards)
    {
        for (var i = 0; i < cards.Count; i++)
        {
            var (missing, level) = (cards[i].IdCard, cards[i].Lv);
            if (ConstLookup.Card(ruleType, missing, level) != null)
                continue;

            HrLogger.e($"There is no card {missing}; another one takes its place.");
            var other = Tables.Card.FirstOrDefault(row =>
                row.type == (int)CardType.Unit
                && cards.TrueForAll(card => card.IdCard != row.id_card)
                && ConstLookup.Card(ruleType, row.id_card, level) != null
            );
            if (other != null)
                cards[i] = new DeckServerData.DeckSlot(other.id_card, level);
        }
    }

    private static PlayerSyncData CreatePlayerArgs(RuleType ruleType, in PlayerInfo info, GameDataParam param, Random random, TeamType team)
    {
        var user = new UserServerData
        {
            IdUser = info.UserInfo.UserId,
            Nick = info.UserInfo.Nick.CurrentValue,
            Level = info.UserInfo.Level.CurrentValue,
            IdClan = info.ClanId,
            ClanName = info.ClanName,
            ClanMark = info.ClanMarkId,
            SeasonCrown = info.Crown,
            SeasonPass = info.SeasonPass,
        };
        var tower = info.CardDeck.TowerCardInfo ?? throw new ArgumentException("A deck needs a tower.", nameof(info));
        var deck = new DeckServerData { Tower = new(tower.Id, tower.Level.Value) };
        deck.Slots.AddRange(info.CardDeck.UnitCardInfos.Select(card => new DeckServerData.DeckSlot(card.Id, card.Level.Value)));
        ReplaceUnknown(ruleType, deck.Slots);
        return Factory.CreatePlayer(
            ruleType,
            user,
            new MasteryServerData(info.Masteries),
            deck,
            info.Runes,
            param,
            (int)team,
            random: random
        );
    }
}
