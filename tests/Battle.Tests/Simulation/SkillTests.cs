namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

public class SkillTests
{
    private const int Champion = 15001;

    /// <summary>Partners and opponents with all kinds of skills and items, and clients that run ahead of the host.</summary>
    [Theory]
    [InlineData(GameMode.pvp_random, 21001, 23004)]
    [InlineData(GameMode.pvp_random, 22001, 22002)]
    [InlineData(GameMode.pvp_random, 24001, 24004)]
    [InlineData(GameMode.pvp_random, 24007, 24008)]
    [InlineData(GameMode.racetrack_random, 24009, 24010)]
    [InlineData(GameMode.inf_random, 24006, 23001)]
    public void Clients_foresee_what_skills_and_items_do(GameMode mode, int tower, int opTower)
    {
        using var log = new BattleLog();
        var plan = new BattlePlan
        {
            Mode = mode,
            Tower = tower,
            OpTower = opTower,
            Cards = [15001, 15002, 14060, 14063, 11001],
            Runes = true,
        };
        var state = plan.CreateState();
        foreach (var player in new[] { state.Player01, state.Player02 })
        {
            player.World.Mana = 1_000_000;
            foreach (var slot in player.Deck.Slots.Values)
                slot.Power = SlotData.MaxPower;
        }

        var battle = new LockstepBattle(state, 200);
        var turn = 0;
        battle.Play(40_000, () => Array.ForEach([.. battle.Clients], Act));
        Assert.Empty(battle.Breaches);
        Assert.Empty(log.Faults);

        void Act(Client client)
        {
            var tick = battle.Host.LastLogicTick;
            var player = battle.Host.GetGameData().GetPlayer(client.IdUser)!;
            var unit = player.World.Board.GetCells(turn++ % BoardData.CellCount)!;
            if (tick % 1000 == 0)
                Send(new RequestSummonCard());
            if (tick % 1000 == 200 && unit.IdCard != 0)
                Send(new RequestTowerSkill { Arg1 = unit.Usn });
            if (tick % 1000 == 400 && player.Deck.GetSlotByIndex(turn % 2)!.CardSkillActiveTick <= tick)
                Send(new RequestCardSkill { IdCard = plan.Cards[turn % 2] });
            if (player.World.GetUsables(1) is not { } item)
                return;
            if (tick % 1000 == 600)
                player.World.SetUsable(tick, 2 + tick / 1000 % 15, 1);
            if (tick % 1000 == 900)
                Send(
                    new RequestUseUsable
                    {
                        UsableIndex = 1,
                        Sn = item.Sn,
                        Arg1 = unit.CellIndex,
                    }
                );

            void Send(IMessage message) => client.SendPacket(SyncDataUtils.TypeToEnum(message), message.ToByteString());
        }
    }

    /// <summary>Clients have begun to wake the units when the host says that they go back to sleep.</summary>
    [Fact]
    public void Clients_follow_an_awakening_that_ends_as_soon_as_it_began()
    {
        const int IdCard = 14013;
        for (var duration = 100; duration <= 1000; duration += 100)
        {
            var plan = new BattlePlan { Mode = GameMode.pvp_random, Cards = [IdCard, 11001, 11002, 11003, 11004] };
            var state = plan.CreateState();
            state.Player01.World.Mana = 10_000;
            state.Player01.Deck.Slots[0].Power = SlotData.MaxPower;
            state.Player01.Deck.Slots[0].CardSkillCoolTimeReduceBp = 10_000;
            (state.Player01.World.Board.Cells[7].IdCard, state.Player01.World.Board.Cells[7].Star) = (IdCard, 3);
            var battle = new LockstepBattle(state, 200);
            battle.OnStep += () =>
            {
                if (battle.Host.LastLogicTick == 1000)
                    Switch(1);
                if (battle.Host.LastLogicTick == 1000 + duration)
                    Switch(0);
            };
            battle.Play(4000);
            Assert.Equal(0, battle.Refusals);
            Assert.Empty(battle.Breaches);

            void Switch(int toggle)
            {
                var message = new RequestCardSkill { IdCard = IdCard, Toggle = toggle };
                battle.Clients[0].SendPacket(SyncDataUtils.TypeToEnum(message), message.ToByteString());
            }
        }
    }

    /// <summary>The second card may be none.</summary>
    [Theory]
    [InlineData(15001, 11001, 0, false)]
    [InlineData(15001, 15001, 0, true)]
    [InlineData(15002, 11001, 0, false)]
    [InlineData(15002, 15002, 0, true)]
    [InlineData(15003, 11001, 0, false)]
    [InlineData(15003, 15003, 0, true)]
    [InlineData(15004, 11001, 0, false)]
    [InlineData(15004, 15004, 0, true)]
    [InlineData(15005, 11001, 0, false)]
    [InlineData(15005, 15005, 0, false)] // throws sparks at others
    [InlineData(15005, 15005, 11001, true)]
    public void A_champions_skill_is_paid_only_where_units_can_carry_it_out(int champion, int first, int second, bool isPaid)
    {
        var battle = new QuietBattle(
            new BattlePlan { Mode = GameMode.pvp_random, Cards = BattlePlan.FillDeck([champion]) },
            state =>
            {
                state.Player01.World.Mana = 1000;
                state.Player01.Deck.Slots[0].Power = SlotData.MaxPower;
                foreach (var (cell, card) in new[] { (6, first), (7, second) })
                    (state.Player01.World.Board.Cells[cell].IdCard, state.Player01.World.Board.Cells[cell].Star) = (card, 1);
            }
        );
        battle.Step(1000);
        battle.Request(
            1,
            new RequestCardSkill
            {
                IdCard = champion,
                Toggle = 1,
                TargetCellIndex = 6,
            }
        );

        Assert.Equal(isPaid, battle.Player.World.Mana < 1000);
    }

    [Fact]
    public void A_frozen_champion_takes_no_part_in_a_skill()
    {
        var board = PlaceChampions(6, 8);
        board[8].AddBuffState(BuffType.Freeze, 0, 4002, board.Tick, 5000, true);
        board.Request(new RequestCardSkill { IdCard = Champion });
        board.Run(200);

        Assert.Equal(UnitAttackState.CardSkill, board[6].AttackState);
        Assert.NotEqual(UnitAttackState.CardSkill, board[8].AttackState);
    }

    /// <summary>Neither while all are frozen, nor while the only one leaves its cell for a new star.</summary>
    [Theory]
    [InlineData(5000, 0, false)]
    [InlineData(200, 0, true)] // thaws before the skill begins
    [InlineData(0, 200, false)]
    [InlineData(0, 600, true)]
    public void A_skill_is_paid_only_if_a_champion_will_be_there_to_begin_it(int frozenTicks, int ticksAfterStar, bool isPaid)
    {
        var board = PlaceChampions(6);
        if (frozenTicks > 0)
            board[6].AddBuffState(BuffType.Freeze, 0, 4002, board.Tick, frozenTicks, true);
        if (ticksAfterStar > 0)
        {
            board.Send(6, new ScheduleStarUpOnCell { StarCount = 1 });
            board.Run(ticksAfterStar);
        }

        board.Request(new RequestCardSkill { IdCard = Champion });
        board.Run(200);

        Assert.Equal((isPaid, isPaid), (board.Mana < 1000, board[6].AttackState == UnitAttackState.CardSkill));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(-1, false)]
    public void An_awakening_ends_when_its_only_unit_goes_but_not_when_it_gains_a_star(int stars, bool goesOn)
    {
        var board = new TestBoard(21002, static state => state.Player01.World.Mana = 10_000, (7, 14013, 1));
        board.Board.StartCardEnhancement(board.Tick, board[7].ConstCard!);
        board.Run(1000);
        board.Send(7, stars > 0 ? new ScheduleStarUpOnCell { StarCount = stars } : new ScheduleSniperQueenReduceStar());
        board.Run(2000);

        Assert.Equal((goesOn, goesOn), (board.Board.CardEnhancementDataEnumerable[0].IsRunning(board.Tick), board[7].IsAwaken(board.Tick)));
    }

    [Fact]
    public void An_awakening_ends_for_host_and_clients_when_nobody_can_pay_for_it_any_more()
    {
        const int IdCard = 14013;
        var state = new BattlePlan { Mode = GameMode.pvp_random, Cards = [IdCard, 11001, 11002, 11003, 11004] }.CreateState();
        state.MobKillManaRate = 0;
        state.Player01.World.Mana = 100; // for the skill, and three seconds of it
        state.Player01.Deck.Slots[0].Power = SlotData.MaxPower;
        (state.Player01.World.Board.Cells[7].IdCard, state.Player01.World.Board.Cells[7].Star) = (IdCard, 3);
        var battle = new LockstepBattle(state, 200);
        var unit = battle.Host.GetGameData().GetPlayer(1)!.World.Board.GetUnit(7)!;
        var awake = 0;
        battle.OnStep += () =>
        {
            if (unit.IsAwaken(battle.Host.LastLogicTick))
                awake += GameData.StepTick;
            if (battle.Host.LastLogicTick != 1000)
                return;

            var message = new RequestCardSkill { IdCard = IdCard, Toggle = 1 };
            battle.Clients[0].SendPacket(SyncDataUtils.TypeToEnum(message), message.ToByteString());
        };
        battle.Play(10_000);

        Assert.InRange(awake, 3000, 5000);
        Assert.Empty(battle.Breaches);
    }

    /// <summary>Their player can pay for the skill.</summary>
    private static TestBoard PlaceChampions(params int[] cells)
    {
        var board = new TestBoard(
            21002,
            static state =>
            {
                state.Player01.World.Mana = 1000;
                state.Player01.Deck.Slots[0].Power = SlotData.MaxPower;
            },
            Array.ConvertAll(cells, static cell => (cell, Champion, 1))
        );
        board.Run(1000);
        return board;
    }
}
