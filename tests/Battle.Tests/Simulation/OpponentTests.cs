namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Collections.Generic;
using System.Linq;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>What units do to the units of the opponent.</summary>
public class OpponentTests
{
    /// <summary>An event that would hit a shielded unit, and what it does to the opponent.</summary>
    public static readonly TheoryData<BuffType, IMessage, string> Reflections = new()
    {
        { BuffType.ShieldReflectImmune, new ScheduleSniperQueenReduceStar(), "op stars -1" },
        {
            BuffType.ShieldReflectImmune,
            new ScheduleStarChangeTargetInstance { IncStarCnt = -1 },
            "op stars -1"
        },
        {
            BuffType.ShieldReflectImmune,
            new ScheduleSetUnitBuff { BuffType = (int)BuffType.Freeze, BuffDuration = 5000 },
            "op Freeze +1"
        },
        {
            BuffType.ShieldReflectImmune,
            new ScheduleUnitTransform { CellIndex = 7, TransformDuration = 100 },
            "op DebuffDmgDown -1, op of 11095 -1, op of 11019 +1"
        },
        {
            BuffType.ShieldOnceEx,
            new ScheduleSniperQueenKillUnit(),
            "op DebuffDmgDown -1, op of 11095 -1, op stars -3, op units -1, own ShieldOnceEx -1"
        },
    };

    [Theory]
    [InlineData(15001, "own mana -60, own BuffSpeedUpEx +4, own ShieldOnce +4")]
    [InlineData(15002, "op floors +1, own mana -60")]
    [InlineData(15005, "own mana -60, own BuffSpeedUpEx +2")]
    public void A_card_skill_goes_out_from_the_units_of_the_card(int idCard, string changes)
    {
        var sides = new SideBySide(
            GameMode.pvp_random,
            card: idCard,
            prepare: state => state.Player01.Deck.Slots[0].Power = SlotData.MaxPower
        );
        var battle = sides.Battle;
        battle.Player.World.GetSyncData().Mana = 1000;
        battle.Rule.SummonCardByCard(battle.Player, 11, idCard, 1, battle.Tick + 300, 0);
        battle.Step(500);
        sides.Watch();
        var isFromOtherSide = new List<bool>();
        battle.Player.World.OnHostProjNew += shot => isFromOtherSide.Add(shot.FromOpponent);
        battle.Opponent.World.OnHostProjNew += shot => isFromOtherSide.Add(!shot.FromOpponent);
        battle.Request(1, new RequestCardSkill { IdCard = idCard });
        battle.Step(4000);

        Assert.Equal(changes, sides.GetChanges());
        Assert.DoesNotContain(true, isFromOtherSide);
    }

    [Theory]
    [MemberData(nameof(Reflections))]
    public void A_mirror_throws_back_whatever_hits_it(BuffType shield, IMessage effect, string changes)
    {
        var sides = new SideBySide(GameMode.pvp_random);
        var battle = sides.Battle;
        var board = battle.Player.World.Board;
        var unit = board.GetCells(7)!;
        unit.ClearBuffState();
        unit.AddBuffState(shield, 0, 14026, battle.Tick, 0, true);
        sides.Watch();
        if (effect is ScheduleUnitTransform)
            battle.Rule.SetSchedule(battle.Tick + 300, board.Usn, ScheduleType.Board, effect);
        else
            battle.Rule.SetSchedule(battle.Tick + 300, unit.Usn, ScheduleType.Unit, effect);
        battle.Step(5000);

        Assert.Equal(changes, sides.GetChanges());
    }

    [Theory]
    [InlineData(3, BuffType.None, true)]
    [InlineData(1, BuffType.None, false)]
    [InlineData(3, BuffType.ShieldImmune, false)]
    public void A_stone_spoils_the_unit_that_it_chose_unless_that_resists(int star, BuffType shield, bool spoils)
    {
        var spoilt = 0;
        for (var seed = 1; seed <= 6; seed++)
        {
            var battle = new SideBySide(GameMode.pvp_random, card: 14060, seed: seed).Battle;
            battle.Rule.SummonCardByCard(battle.Player, 0, 14060, star, battle.Tick + 300, 0);
            if (shield != BuffType.None)
            {
                foreach (var unit in battle.Opponent.World.Board.GetUnitEnumerable())
                    unit.AddBuffState(shield, 0, 0, battle.Tick, 0, true);
            }

            battle.Step(19_000);
            spoilt += battle.Opponent.World.Board.GetUnitCount(ConstCommon.janus_cube_summon_unit);
        }

        Assert.InRange(spoilt, spoils ? 6 : 1, spoils ? 6 : 5);
    }

    [Fact]
    public void With_a_rune_an_attack_freezes_the_opponents_units()
    {
        const int wisp = 14063;
        var battle = new QuietBattle(
            new BattlePlan { Mode = GameMode.pvp_random, Cards = [wisp, SideBySide.Blank, 11099, 11019, 12014] },
            state => state.Player01.CardRunes[wisp] = new RuneSyncData { Runes = { [(int)RuneBuffKey.rune_sp_freeze_wisp] = 10000 } }
        );
        for (var cell = 5; cell < 10; cell++)
            battle.Rule.SummonCardByCard(battle.Opponent, cell, SideBySide.Blank, 3, battle.Tick + 300, 0);
        battle.Rule.SummonCardByCard(battle.Player, 0, wisp, 1, battle.Tick + 300, 0);
        battle.Step(2000);
        Assert.Equal(0, CountFrozen()); // there is nothing to attack yet
        battle.AddMob(0);
        battle.Step(2000);
        Assert.Equal(5, CountFrozen());

        int CountFrozen() => battle.Opponent.World.Board.GetUnitEnumerable().ToArray().Count(unit => unit.HasBuffType(BuffType.Freeze));
    }

    [Theory]
    [InlineData(GameMode.pvp_random)]
    [InlineData(GameMode.push_random)]
    public void A_comet_egg_with_all_its_stars_costs_the_opponent_a_heart(GameMode mode)
    {
        const int egg = 14061;
        var battle = new QuietBattle(new BattlePlan { Mode = mode, Cards = [egg, SideBySide.Blank, 11099, 11019, 12014] });
        var hearts = battle.Opponent.World.Tower.Hp;
        battle.Rule.SummonCardByCard(battle.Player, 7, egg, 7, battle.Tick + 300, 0);
        battle.Step(8000);
        Assert.Equal((0, hearts - 1), (battle.Player.World.Board.GetUnitCount(egg), battle.Opponent.World.Tower.Hp));
    }

    [Fact]
    public void Whoever_follows_a_comet_egg_on_its_cell_inherits_nothing()
    {
        const int egg = 14061;
        var board = new TestBoard(24009, null, (6, SideBySide.Blank, 1), (7, egg, 6));
        board.Rule.Masks.ProcessKeikaMaskOnSummonCard(board.Player, board[7]);
        board.Run(500);
        board[7].AddBuffState(BuffType.DebuffManaBurn, 85, 0, board.Tick, 0, true);
        board.Send(7, new ScheduleStarUpOnCell { StarCount = 1 });
        board.Run(8000);
        Assert.True(board[7].IsEmpty());
        board.Rule.SummonCardByCard(board.Player, 7, SideBySide.Blank, 1, board.Tick + 300, 0);
        board.Run(500);

        Assert.Equal((false, 6), (board[7].HasDebuff(), board.Player.World.Tower.GetKeikaMask(1)!.BindCellIndex));
    }
}
