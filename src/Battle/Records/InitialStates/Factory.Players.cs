namespace Vorn.Tiel.Host.SyncData;

using System;
using System.Collections.Generic;
using System.Security.Cryptography;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <content>Players with their decks and worlds.</content>
public static partial class Factory
{
    private const int SlotCount = 5;
    private const int CellCount = 15;

    /// <param name="random">
    /// Gives the player's seeds, and nothing else: both players of a battle draw from one generator, which makes the battle
    /// follow from its seed. Without one the seeds are random.
    /// </param>
    public static PlayerSyncData CreatePlayer(
        RuleType ruleType,
        UserServerData user,
        MasteryServerData masteries,
        DeckServerData deck,
        IReadOnlyList<RuneServerData>? runes,
        GameDataParam param,
        int team,
        string? aiName = null,
        Random? random = null
    )
    {
        random ??= new Random(RandomNumberGenerator.GetInt32(int.MaxValue));
        var player = new PlayerSyncData
        {
            IdUser = user.IdUser,
            Nick = user.Nick,
            Level = user.Level,
            IdClan = user.IdClan,
            ClanName = user.ClanName ?? "",
            ClanMark = user.ClanMark,
            IdBattleSkin = user.IdBattleSkin,
            Trophy = user.SeasonCrown,
            Pass = user.SeasonPass,
            Team = team,
            AiName = string.IsNullOrWhiteSpace(aiName) ? "" : aiName,
            Deck = CreateDeck(ruleType, deck.Slots),
            World = CreateWorld(CreateTower(ruleType, deck.Tower, param), param),
        };
        foreach (var (key, total) in masteries.MasterySummary)
            player.Mastery.Add((int)key, total);
        if (runes != null && ConstCommon.rune_switch == 1)
            AddRunes(player, runes);

        // Host and clients draw from these for the whole battle; their order is part of what a seed means.
        player.RandomSeed = random.Next();
        player.Deck.RandomSeed = random.Next();
        player.World.Board.RandomSeed = random.Next();
        player.World.Board.PassiveBuffRandomSeed = random.Next();
        player.World.Road.RandomSeed = random.Next();
        return player;
    }

    /// <exception cref="HostException">The deck has too few cards, or one that doesn't exist.</exception>
    public static DeckSyncData CreateDeck(RuleType ruleType, IReadOnlyList<DeckServerData.DeckSlot> cards)
    {
        if (cards.Count < SlotCount)
            throw InvalidArgument();

        var deck = new DeckSyncData();
        for (var i = 0; i < SlotCount; i++)
            deck.Slots.Add(i, CreateSlot(ruleType, cards[i].IdCard, cards[i].Lv));
        return deck;
    }

    public static SlotSyncData CreateSlot(RuleType ruleType, int idCard, int lv)
    {
        var skill = (ConstLookup.Card(ruleType, idCard, lv) ?? throw InvalidArgument()).CardSkill;
        return new SlotSyncData
        {
            IdCard = idCard,
            Lv = lv,
            Power = 1,
            CardSkillManaCost = skill.CardSkillType == CardSkillType.None ? 0 : skill.ManaBase,
        };
    }

    /// <summary>An empty board and road behind the tower, which becomes part of the world.</summary>
    public static WorldSyncData CreateWorld(TowerSyncData tower, GameDataParam param)
    {
        tower.NextTowerSkillCost = param.ManaSkillBase;
        var world = new WorldSyncData
        {
            Mana = param.ManaInit,
            NextCardCost = param.ManaSummonBase,
            MaxUsableCount = param.MaxUsableCount,
            Board = new BoardSyncData(),
            Road = new RoadSyncData(),
            Tower = tower,
        };
        for (var i = 0; i < CellCount; i++)
            world.Board.Cells.Add(i, new UnitSyncData());
        return world;
    }

    private static TowerSyncData CreateTower(RuleType ruleType, DeckServerData.DeckSlot card, GameDataParam param)
    {
        var tower = new TowerSyncData
        {
            IdTower = card.IdCard,
            Lv = card.Lv,
            Hp = param.InitTowerHp,
            MaxHp = param.InitTowerHp,
        };
        if (ConstLookup.Card(ruleType, card.IdCard, card.Lv) is not { } constCard)
        {
            HostLogger.Log(LogLevel.Error, $"Tower 테이블 정보 확인 실패 (id_tower: {card.IdCard})");
            return tower;
        }

        tower.SkillActiveTick = constCard.TowerSkill.InitCoolTime;
        if (constCard.KeikaMaskMaxCount >= 1)
            tower.KeikaMasks.Add(1, KeikaMaskData.Zip(level: 1, KeikaMaskData.NoCell));
        return tower;
    }

    private static void AddRunes(PlayerSyncData player, IReadOnlyList<RuneServerData> runes)
    {
        foreach (var rune in runes)
        {
            var (idCard, buffKey, value) = ConstRune.Get(rune.id_rune, rune.lv);
            if (idCard == 0)
            {
                HostLogger.LogError(LogLevel.Error, -75023, $"invalid rune. (id_user: {player.IdUser}, id_rune {rune.id_rune})");
                continue;
            }

            if (!player.CardRunes.TryGetValue(idCard, out var ofCard))
                player.CardRunes.Add(idCard, ofCard = new RuneSyncData());
            ofCard.Runes.TryGetValue((int)buffKey, out var sum);
            ofCard.Runes[(int)buffKey] = sum + value;
        }
    }

    private static HostException InvalidArgument() => new("invalid argument", -75077);
}
