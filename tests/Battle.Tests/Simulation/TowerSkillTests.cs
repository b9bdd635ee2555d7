namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;

public class TowerSkillTests
{
    [Theory]
    [InlineData(21001, GameMode.pvp_random, "own BuffDmgUp +5")]
    [InlineData(21003, GameMode.pvp_random, "own stars +2, own units +2, own of 11096 +1, own of 12014 +1")]
    [InlineData(
        21003,
        GameMode.pvp_random,
        "own stars +2, own units +2, own of 11096 +2",
        1500,
        RuneBuffKey.rune_sp_summon_d01_rate,
        10000
    )]
    [InlineData(22001, GameMode.pvp_random, "own DebuffDmgDown -5, own ShieldImmune +5")]
    [InlineData(
        22001,
        GameMode.pvp_random,
        "own DebuffDmgDown -5, own ShieldImmune +3, own ShieldReflectImmune +2",
        1500,
        RuneBuffKey.rune_sp_reflect_shield,
        25000
    )]
    [InlineData(22002, GameMode.pvp_random, "op silent +1")]
    [InlineData(23001, GameMode.pvp_random, "own mob hp -2")]
    [InlineData(23002, GameMode.pvp_random, "op mob hp +2")]
    [InlineData(23003, GameMode.pvp_random, "own floor buffs +3")]
    [InlineData(23004, GameMode.pvp_random, "own floor buffs +3")]
    [InlineData(24001, GameMode.pvp_random, "op mobs +5, op skill cost +20")]
    [InlineData(24003, GameMode.pvp_random, "own BuffDmgUpTower +5")]
    [InlineData(24004, GameMode.pvp_random, "op DebuffDmgDown +5")]
    [InlineData(24004, GameMode.inf_random, "own DebuffDmgDown -5, own ShieldImmune +5")]
    [InlineData(24006, GameMode.pvp_random, "own stars +1, own units +1, own of 11018 +1")]
    [InlineData(
        24006,
        GameMode.pvp_random,
        "own stars +1, own units +1, own BuffSpeedUpEx +1, own of 11018 +1",
        1500,
        RuneBuffKey.rune_sp_owl_spd_up,
        3000
    )]
    [InlineData(24007, GameMode.pvp_random, "own DebuffDmgDown -1, own of 11095 -1, own of 11099 +1")]
    [InlineData(24008, GameMode.pvp_random, "op floors +3, own floor buffs +3, own floors +3", 3200)]
    [InlineData(24009, GameMode.pvp_random, "own DebuffDmgDown -1, own of 11095 -1, own stars -1, own units -1")]
    [InlineData(24010, GameMode.pvp_random, "own DebuffDmgDown -1, own of 11095 -1, own stars -3, own units -1")]
    public void Each_tower_has_a_skill_of_its_own(
        int tower,
        GameMode mode,
        string changes,
        int ticks = 1500,
        RuneBuffKey rune = 0,
        int runeValue = 0
    )
    {
        var sides = new SideBySide(
            mode,
            tower,
            prepare: state => state.Player01.CardRunes[tower] = new RuneSyncData { Runes = { [(int)rune] = runeValue } }
        );
        var battle = sides.Battle;
        battle.Request(1, new RequestTowerSkill { Arg1 = battle.Player.World.Board.GetCells(5)!.Usn });
        battle.Step(ticks);

        Assert.Equal(changes, sides.GetChanges());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(500)] // more than the skill costs
    public void A_discount_makes_only_one_skill_cheaper(int discount)
    {
        var board = new TestBoard(
            21003,
            state =>
            {
                state.Player01.World.Mana = 1000;
                state.Player01.World.Tower.NextTowerSkillCost = 400;
                state.Player01.World.Tower.NextTowerSkillCostDiscount = discount;
            }
        );
        board.Run(5000);
        board.Request(new RequestTowerSkill());

        Assert.Equal(800, board.Player.World.Tower.NextTowerSkillCost);
    }

    [Fact]
    public void Stars_of_a_unit_that_is_given_up_go_to_those_that_can_gain_them()
    {
        var sides = new SideBySide(GameMode.pvp_random, 24009);
        var battle = sides.Battle;
        foreach (var cell in new[] { 0, 1, 2, 3, 4, 10, 11, 12, 13, 14 })
            battle.Rule.SummonCardByCard(battle.Player, cell, SideBySide.Blank, UnitData.MaxStar, battle.Tick + 300, 0);
        battle.Step(1000);
        sides.Watch();
        battle.Request(1, new RequestTowerSkill { Arg1 = battle.Player.World.Board.GetCells(5)!.Usn });
        battle.Step(1500);

        Assert.Contains("own stars -1,", sides.GetChanges()); // two of three are left
    }

    [Fact]
    public void Three_equal_stars_win_the_tower_of_sacrifice_a_buff_and_a_bonus_star_raises_it()
    {
        var battle = new SideBySide(GameMode.pvp_random, 24010).Battle;
        var tower = battle.Player.World.Tower;
        var buffs = new List<(BuffType, int)>();
        for (var cell = 5; cell < 10; cell++)
        {
            battle.Request(1, new RequestTowerSkill { Arg1 = battle.Player.World.Board.GetCells(cell)!.Usn });
            battle.Step(5000);
            buffs.Add((tower.BelialBuffType, tower.BelialBuffValue));
            Assert.Equal(cell == 7, tower.BelialBonusStar != 0);
            tower.GetSyncData().BelialBonusStar = cell >= 7 ? cell - 5 : 0;
        }

        Assert.Equal([default, default, (BuffType.BuffDmgUp, 3000), (BuffType.BuffDmgUp, 3000), (BuffType.BuffDmgUp, 4500)], buffs);
    }

    [Fact]
    public void Owls_have_the_same_level_whatever_their_towers()
    {
        var board = new TestBoard(
            24006,
            static state => (state.Player01.World.Mana, state.Player01.World.Tower.Lv) = (1000, 15),
            [.. Enumerable.Range(1, 14).Select(static cell => (cell, 11001, 1))]
        );
        board.Run(5000);
        board.Request(new RequestTowerSkill());
        board.Run(1000);

        Assert.Equal((11018, 9), (board[0].IdCard, board[0].Lv));
    }

    /// <summary>Marked cells, and won bets.</summary>
    [Theory]
    [InlineData(23004)]
    [InlineData(24010)]
    public void A_tower_gives_its_units_nothing_from_the_first_step_of_its_silence_to_the_last(int tower)
    {
        var board = new TestBoard(
            tower,
            state =>
            {
                var record = state.Player01.World.Tower;
                (record.InactiveSkillTickBegin, record.InactiveSkillTickEnd) = (2000, 3000);
                var board = state.Player01.World.Board;
                (board.BelialBuffType, board.BelialBuffValue) = ((int)(tower == 24010 ? BuffType.BuffCriticalRateUp : 0), 500);
            }
        );
        var cell = tower == 24010 ? 7 : board.Board.ReinforceCellIndexes[0];
        board.Rule.SummonCardByCard(board.Player, cell, 11001, 1, 1000, 0);
        board.Run(1800);
        var helped = board[cell].CriticalRate;
        var seen = new List<(int Tick, int CriticalRate)>();
        board.Player.Upper.OnRefreshUnit += battle => seen.Add((battle.SharedData.Tick, board[cell].CriticalRate));
        board.Run(1200);

        Assert.Equal([(2000, helped - 500), (3000, helped)], seen);
    }

    [Fact]
    public void In_a_pair_few_banners_wash_only_the_card_that_stands_there_most()
    {
        var sides = new SideBySide(GameMode.inf_random, 24004);
        var battle = sides.Battle;
        battle.Rule.SummonCardByCard(battle.Player, 0, 11099, 3, battle.Tick + 300, 0);
        battle.Step(500);
        battle.Player.World.Board.GetUnit(0)!.AddBuffState(BuffType.DebuffDmgDown, 1000, 0, battle.Tick, 0, true);
        sides.Watch();
        battle.Request(1, new RequestTowerSkill());
        battle.Step(1500);

        Assert.Equal("own DebuffDmgDown -5, own ShieldImmune +5", sides.GetChanges());
    }

    [Fact]
    public void In_a_pair_few_banners_take_mana_only_once_somebody_stands_there()
    {
        var battle = new QuietBattle(
            new BattlePlan { Mode = GameMode.inf_random, Tower = 24004 },
            state => state.Player01.World.Mana = 1000
        );
        battle.Step(10_000);
        battle.Rule.SummonCardByCard(battle.Player, 7, 11001, 1, battle.Tick + 1000, 0);
        battle.Request(1, new RequestTowerSkill());
        Assert.Equal(1000, battle.Player.World.Mana);

        battle.Step(1000);
        battle.Request(1, new RequestTowerSkill());
        Assert.Equal(900, battle.Player.World.Mana);
    }

    [Fact]
    public void A_second_silence_lengthens_the_first_without_a_pause()
    {
        var battle = new SideBySide(GameMode.pvp_random, 22002).Battle;
        var silenced = battle.Opponent.World.Tower.GetSyncData();
        var (begin, end) = (battle.Tick - 1000, battle.Tick + 2000);
        (silenced.InactiveSkillTickBegin, silenced.InactiveSkillTickEnd) = (begin, end);
        battle.Request(1, new RequestTowerSkill());

        Assert.Equal((begin, true), (silenced.InactiveSkillTickBegin, silenced.InactiveSkillTickEnd > end));
    }

    /// <summary>A tower that fends off every curse, and one whose owls are strong.</summary>
    [Theory]
    [InlineData(22001, 11001)]
    [InlineData(24006, 11018)]
    public void While_a_tower_is_silent_its_units_are_as_weak_as_without_it(int tower, int idCard)
    {
        var board = new TestBoard(tower, static state => state.Player01.World.Tower.SummoneeBuffLevel = 10, (7, idCard, 1));
        board.Board.GetSyncData().PassiveShieldBp *= 10;
        var helped = Look();
        board.Player.World.Tower.GetSyncData().InactiveSkillTickEnd = board.Tick + 1000;
        Assert.NotEqual(helped, Look());

        board.Run(1000);
        Assert.Equal(helped, Look());

        (int Damage, bool IsCursed) Look()
        {
            board.Run(500);
            var damage = board[7].GetCurrentAttackDamage(board.Tick, board[7].ConstProj!);
            return (damage, board[7].AddBuffState(BuffType.DebuffSlow, 1, 0, board.Tick, 100, false));
        }
    }
}
