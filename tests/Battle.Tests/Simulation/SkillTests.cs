namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using System.Linq;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;

public class SkillTests
{
    public static readonly TheoryData<int, GameMode, int> Towers = [];

    static SkillTests()
    {
        foreach (var tower in new[] { 21001, 21003, 22001, 22002, 23001, 23002, 23003, 23004, 24001, 24003, 24004, 24006, 24007, 24008, 24009, 24010 })
            foreach (var mode in new[] { GameMode.pvp_random, GameMode.inf_random })
                foreach (var lead in new[] { 0, 200 })
                    Towers.Add(tower, mode, lead);
    }

    [Theory]
    [MemberData(nameof(Towers))]
    public void Clients_foresee_tower_skills(int tower, GameMode mode, int lead)
    {
        using var log = new BattleLog();
        var state = new BattlePlan { Mode = mode, Tower = tower, Runes = tower % 2 == 1 }.CreateState();
        state.Player01.World.Mana = state.Player02.World.Mana = 50000;
        var battle = new LockstepBattle(state, lead);
        var random = new Random(1);
        var skills = 0;
        var boards = battle.Host.GetGameData().GetPlayerEnumerable().ToArray().Select(p => p.World.Board).ToArray();
        battle.Play(
            90_000,
            () =>
            {
                foreach (var client in battle.Clients)
                {
                    if (battle.Host.LastLogicTick % 1500 == 0 && client.GetNextSummonIndex() >= 0)
                        client.SendPacket(HostMsgType.RequestSummonCard, new RequestSummonCard().ToByteString());
                    var player = battle.Host.GetGameData().GetPlayer(client.IdUser)!;
                    if (battle.Host.LastLogicTick % 1000 == 0 && player.World.Tower.SkillActiveTick <= battle.Host.LastLogicTick)
                    {
                        var units = player.World.Board.GetUnitEnumerable().ToArray().Where(u => u.IdCard > 0).ToArray();
                        if (units.Length > 3)
                        {
                            skills++;
                            client.SendPacket(HostMsgType.RequestTowerSkill, new RequestTowerSkill { Arg1 = units[random.Next(units.Length)].Usn }.ToByteString());
                        }
                    }
                }
            }
        );

        Assert.True(battle.Breaches.Count == 0 && log.Faults.Count == 0 && log.Refusals.Count == 0 && skills > 5,
            $"{skills} skills, {string.Join(' ', log.Refusals)}\n{string.Join('\n', battle.Breaches.Take(2))}\n{string.Join('\n', log.Faults.Take(2))}");
    }

    [Theory]
    [InlineData(15001, GameMode.pvp_random, 0)]
    [InlineData(15001, GameMode.pvp_random, 1)]
    [InlineData(15001, GameMode.pvp_random, 200)]
    [InlineData(15002, GameMode.pvp_random, 0)]
    [InlineData(15002, GameMode.pvp_random, 200)]
    [InlineData(15002, GameMode.inf_random, 200)]
    [InlineData(15003, GameMode.pvp_random, 0)]
    [InlineData(15003, GameMode.pvp_random, 200)]
    [InlineData(14013, GameMode.pvp_random, 0)]
    [InlineData(14013, GameMode.pvp_random, 200)]
    [InlineData(14013, GameMode.test_single, 200)]
    [InlineData(15002, GameMode.test_single, 200)]
    public void Clients_foresee_card_skills(int card, GameMode mode, int lead)
    {
        using var log = new BattleLog();
        var state = new BattlePlan { Mode = mode, Cards = [card, 11001, 11002, 11003, 11004] }.CreateState();
        foreach (var player in new[] { state.Player01, state.Player02 }.Where(p => p != null))
        {
            player.World.Mana = 50000;
            player.Deck.Slots[0].Power = 5;
        }
        var join = lead == 1;
        var battle = new LockstepBattle(state, lead / 100 * 100);
        var skills = 0;
        var begun = 0;
        var toggle = 0;
        foreach (var p in battle.Host.GetGameData().GetPlayerEnumerable().ToArray()) p.World.Board.OnCardSkillBegin += _ => begun++;
        battle.Play(
            90_000,
            () =>
            {
                if (join && battle.Host.LastLogicTick == 12800) battle.Join(1000);
                foreach (var client in battle.Clients.Take(2))
                {
                    if (battle.Host.LastLogicTick % 1500 == 0 && client.GetNextSummonIndex() >= 0)
                        client.SendPacket(HostMsgType.RequestSummonCard, new RequestSummonCard().ToByteString());
                    var player = battle.Host.GetGameData().GetPlayer(client.IdUser)!;
                    if (battle.Host.LastLogicTick % 4000 == 0 && battle.Host.LastLogicTick > 10000 && player.Deck.GetSlotByIndex(0)!.CardSkillActiveTick <= battle.Host.LastLogicTick)
                    {
                        skills++;
                        client.SendPacket(HostMsgType.RequestCardSkill, new RequestCardSkill { IdCard = card, Toggle = ++toggle / 2 % 2 }.ToByteString());
                    }
                }
            }
        );

        Assert.Fail(
            $"{skills} skills, {begun} units, {string.Join(' ', log.Refusals)}\n{string.Join('\n', battle.Breaches.Take(2))}\n{string.Join('\n', log.Faults.Take(2))}");
    }
}
