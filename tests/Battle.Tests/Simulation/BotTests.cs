namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Exception;
using Vorn.Tiel.Host.AI;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

[Collection(nameof(HostLogger))]
public class BotTests
{
    [Fact]
    public void The_power_meter_compares_what_came_with_what_was_removed()
    {
        var meter = new PowerMeter();
        meter.IncreaseMobHp(1000, 5_000);
        meter.IncreaseMobHp(400, 20_000);
        Assert.Equal(0, meter.GetLeftMobHp(4_999));
        Assert.Equal(1000, meter.GetLeftMobHp(19_999));
        Assert.Equal(100, meter.GetBalance(999, 5));

        // The window grows back until what came in it covers what is alive.
        meter.DecreaseMobHp(500, 13_000);
        Assert.Equal(45, meter.GetBalance(19_000, 5));
        Assert.Equal(100, meter.GetFusionBalance(0.2f, 19_000, 5));
        Assert.Equal(45 - 7.5f, meter.GetFusionBalance(0.8f, 19_000, 5), 3);
        Assert.Equal(0, meter.GetFusionBalance(0.95f, 19_000, 5));

        meter.DecreaseMobHp(900, 20_000);
        Assert.Equal(100, meter.GetBalance(20_000, 5));
    }

    [Theory]
    [InlineData("AlphaD")]
    [InlineData("BetaD")]
    public void Bots_play_the_same_battle_on_a_host_alone_as_with_clients(string name)
    {
        var plan = new BattlePlan { Mode = GameMode.pvp_random };
        var battle = new LockstepBattle(plan.CreateState(), 0) { StepsPerComparison = 1000 };
        battle.AddBots([name], plan.Seed);
        battle.Play(BattleRun.MaxTick);

        Assert.Equal(battle.Host.Result, HostBattle.Play(plan.CreateState(), name, plan.Seed).Result);
    }

    [Theory]
    [InlineData("AlphaD")]
    [InlineData("BetaD")]
    public void A_bot_fills_its_board_quickly_and_then_takes_its_time(string name)
    {
        var battle = new LockstepBattle(new BattlePlan { Mode = GameMode.pvp_random }.CreateState(), 0);
        var sent = new List<(int Tick, BotRequestMessage Request)>();
        battle.Clients[1].OnSendPacket += packet => sent.Add((packet.SentTick, BotRequestMessage.Parser.ParseFrom(packet.Data)));
        var bot = new Bot(battle.Clients[1], 2, name, 2000, 800, 7);
        battle.Play(60_000, bot.Update);

        Assert.Equal((3_400, (int)HostMsgType.RequestSummonCard), (sent[0].Tick, sent[0].Request.RequestType));
        Assert.All(sent, packet => Assert.Equal(2, packet.Request.IdUser));
        foreach (var (earlier, later) in sent.Zip(sent.Skip(1)))
            Assert.True(later.Tick - earlier.Tick >= (earlier.Tick < 10_000 ? 100 : 800));
        var units = battle.Host.GetGameData().GetPlayer(2)!.World.Board.GetUnitEnumerable().ToArray();
        Assert.True(units.Count(unit => unit.IdCard != 0) > 5);
    }

    [Fact]
    public void A_bot_keeps_to_the_limits_that_it_was_given()
    {
        var client = new LockstepBattle(new BattlePlan().CreateState(), 0).Clients[0];
        Assert.Equal(-75128, Assert.Throws<ErrorException>(() => new Bot(client, 1, "alphad", 2000, 800, 1)).Code);

        using var log = new BattleLog();
        var ai = new Bot(client, 1, null, 2000, 800, 1).GetAi();
        ai.SetPowerUpLimit(5);
        Assert.Empty(log.Faults);
        ai.SetPowerUpLimit(6);
        Assert.Single(log.Faults);
    }

    [Theory]
    [InlineData("AlphaD")]
    [InlineData("BetaD")]
    public void A_bot_saves_up_for_a_power_up_only_while_something_brings_mana(string name)
    {
        var board = new TestBoard(
            21002,
            static state => (state.Player01.World.Mana, state.Player01.World.NextCardCost) = (90, 90),
            [.. Enumerable.Range(0, 14).Select(static cell => (cell, 11001 + cell % 5, 1 + cell % 3))]
        );
        var ai = AiFactory.Create(name, board.Player.Upper, 1);
        board.Run(1000);
        Assert.NotEqual(HostMsgType.RequestSummonCard, Ask(ai));
        board.Run(11_000);
        Assert.Equal(HostMsgType.RequestSummonCard, Ask(ai));
    }

    [Theory]
    [InlineData("AlphaD")]
    [InlineData("BetaD")]
    public void Where_stars_fall_a_bot_merges_two_of_a_kind_before_they_do(string name)
    {
        var board = new TestBoard(
            21002,
            static state => (state.StarDownOverTime, state.Player01.World.Mana) = (20_000, 0),
            (6, 11001, 2),
            (8, 11001, 2)
        );
        var ai = AiFactory.Create(name, board.Player.Upper, 1);
        board.Run(5000);
        Assert.Null(Ask(ai));
        board.Run(10_000);
        Assert.Equal(HostMsgType.RequestCardAction, Ask(ai));
    }

    [Theory]
    [InlineData("AlphaD")]
    [InlineData("BetaD")]
    public void A_bot_merges_with_a_joker_and_never_pays_a_star_to_let_it_change_places(string name)
    {
        const int mirror = 15004;
        var board = new TestBoard(
            21002,
            static state =>
            {
                (state.StarDownOverTime, state.Player01.World.Mana) = (20_000, 0);
                foreach (var (cell, face) in new[] { (6, Faces.Joker), (8, 1) })
                {
                    var unit = state.Player01.World.Board.Cells[cell];
                    (unit.IdCard, unit.Star, unit.UniqueProperty, unit.StarDownOverTimeTick) = (mirror, 2, face, 1);
                }
            }
        );
        var ai = AiFactory.Create(name, board.Player.Upper, 1);
        board.Run(15_000);
        var request = BotRequestMessage.Parser.ParseFrom(ai.GetRequest()!.Data).RequestMessage;
        board.Request(RequestCardAction.Parser.ParseFrom(request));
        board.Run(1000);

        Assert.Equal(3, board.Board.GetUnitEnumerable().ToArray().Single(unit => unit.IdCard != 0).Star);
    }

    [Theory]
    [InlineData("AlphaD", 200, true, true)]
    [InlineData("BetaD", 200, true, true)]
    [InlineData("AlphaD", 199, true, false)] // less than the skill and ten seconds of it
    [InlineData("AlphaD", 200, false, false)]
    public void A_bot_wakes_its_lynxes_where_there_is_mana_for_a_while_and_somebody_to_hit(
        string name,
        int mana,
        bool isMobThere,
        bool wakes
    )
    {
        const int Lynx = 14013;
        int[] cards = [Lynx, 11001, 11002, 11003, 11004];
        var battle = new QuietBattle(
            new BattlePlan { Mode = GameMode.pvp_random, Cards = cards },
            state =>
            {
                var world = state.Player01.World;
                (world.Mana, world.NextCardCost, world.Tower.NextTowerSkillCost) = (mana, 1000, 1000);
                foreach (var slot in state.Player01.Deck.Slots.Values)
                    slot.Power = SlotData.MaxPower;
                for (var cell = 0; cell < BoardData.CellCount; cell++)
                    (world.Board.Cells[cell].IdCard, world.Board.Cells[cell].Star) = (cards[cell % 5], 1 + cell / 5);
            }
        );
        battle.Step(11_000);
        if (isMobThere)
            battle.AddMob(100_000);
        var ai = AiFactory.Create(name, battle.Player.Upper, 1);

        Assert.Equal(wakes ? HostMsgType.RequestCardSkill : null, Ask(ai));
        battle.Player.World.Board.StartCardEnhancement(battle.Tick, battle.Player.World.Board.GetUnit(0)!.ConstCard!);
        Assert.Null(Ask(ai));
    }

    [Fact]
    public void Trying_cards_on_a_copy_leaves_the_battle_alone()
    {
        var state = new BattlePlan { Mode = GameMode.pvp_random }.CreateState();
        state.Player01.World.Mana = 10_000;
        for (var cell = 0; cell < BoardData.CellCount; cell++)
        {
            state.Player01.World.Board.Cells[cell].IdCard = state.Player01.Deck.Slots[cell % 5].IdCard;
            state.Player01.World.Board.Cells[cell].Star = 1 + cell % 3;
        }

        var battle = new LockstepBattle(state, 0);
        battle.Play(2_000);
        var model = battle.Clients[0].GetGameData()!;
        var before = LockstepBattle.Save(model);
        Assert.NotNull(AiFactory.Create("BetaD", model, 1).GetRequest());
        Assert.Equal(before, LockstepBattle.Save(model));
    }

    private static HostMsgType? Ask(AbstractAi ai) =>
        ai.GetRequest() is { } packet ? (HostMsgType)BotRequestMessage.Parser.ParseFrom(packet.Data).RequestType : null;
}
