namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>What the card of a unit sets off when another is merged into it.</summary>
public sealed class CombineActionTests
{
    /// <summary>A card that does not attack.</summary>
    private const int Peaceful = 14001;
    private const int SquallOtter = 14067;

    /// <summary>An action, what of the battle it changes, and by how much.</summary>
    public static readonly TheoryData<CombineActionType, GameMode, Func<QuietBattle, long>, long> Actions = new()
    {
        { CombineActionType.CreateMob, GameMode.pvp_random, battle => battle.Opponent.World.Road.GetMobDataEnumerable().Length, 1 },
        { CombineActionType.UnitDebuffSlow, GameMode.pvp_random, battle => CountBuffs(battle.Opponent, BuffType.DebuffSlow), 2 },
        { CombineActionType.UnitBuffSpeedUp, GameMode.inf_random, battle => CountBuffs(battle.Player, BuffType.BuffSpeedUp), 1 },
        { CombineActionType.SummonUnit, GameMode.pvp_random, battle => Count(battle.Player, unit => unit.IdCard != 0), -1 + 1 },
        { CombineActionType.Dispell, GameMode.pvp_random, battle => CountBuffs(battle.Player, BuffType.DebuffSlow), -1 },
        { CombineActionType.AddOpUnitStar, GameMode.inf_random, battle => SumStars(battle.Opponent), 1 },
        { CombineActionType.RemoveOpUnitStar, GameMode.pvp_random, battle => SumStars(battle.Opponent), -1 },
        { CombineActionType.UnitSetShieldOnce, GameMode.pvp_random, battle => CountBuffs(battle.Player, BuffType.ShieldOnce), 1 },
        { CombineActionType.ChangeUnit, GameMode.pvp_random, battle => Count(battle.Opponent, IsTransformed), 1 },
        { CombineActionType.HealMob, GameMode.pvp_random, battle => GetMob(battle).Hp * 2 > GetMob(battle).GetMaxHp() ? 1 : 0, 1 },
        { CombineActionType.DamageMob, GameMode.inf_random, battle => GetMob(battle).Hp * 2 < GetMob(battle).GetMaxHp() ? 1 : 0, 1 },
        { CombineActionType.GiveStar, GameMode.pvp_random, battle => battle.Player.World.Board.GetCells(9)!.Star, 1 },
        { CombineActionType.ControlOpMana, GameMode.pvp_random, battle => battle.Opponent.World.Mana, -10 },
        { CombineActionType.ControlOpMana, GameMode.inf_random, battle => battle.Opponent.World.Mana, 10 },
        { CombineActionType.InstallObstacle, GameMode.pvp_random, battle => GetRoad(battle).GetObstacleLocalDataEnumerable().Length, 1 },
        { CombineActionType.AwakeSameIdCard, GameMode.pvp_random, battle => Count(battle.Player, unit => unit.IsAwaken(battle.Tick)), 1 },
        { CombineActionType.SetFireOnRoad, GameMode.pvp_random, battle => Math.Sign(GetRoad(battle).DebuffFire), 1 },
        { CombineActionType.TowerSkillCostDiscount, GameMode.pvp_random, battle => GetTower(battle).NextTowerSkillCostDiscount, 80 },
        { CombineActionType.TowerSkillCoolTimeReduce, GameMode.pvp_random, battle => GetTower(battle).SkillActiveTick, -9000 },
        { CombineActionType.AddBoardBuffScore, GameMode.pvp_random, SumScores, 1 },
        { CombineActionType.OpUnitDeBuff, GameMode.pvp_random, battle => CountBuffs(battle.Opponent, BuffType.Freeze), 2 },
        {
            CombineActionType.FloorBuff,
            GameMode.pvp_random,
            battle => Count(battle.Opponent, unit => unit.FloorBuffStateOwnerIdCard != 0),
            2
        },
        { CombineActionType.SpreadToken, GameMode.pvp_random, battle => battle.Player.World.Board.GetCells(9)!.Token, 2 },
        { CombineActionType.AddBoardBuffKubaba, GameMode.pvp_random, SumScores, 3 + 3 },
        { CombineActionType.AddBoardBuffRgb, GameMode.pvp_random, SumScores, 3 + 3 },
        { CombineActionType.MobBuffSummonSelf, GameMode.pvp_random, CountFastMobs, 1 },
        { CombineActionType.SummonPresenter, GameMode.pvp_random, battle => Count(battle.Opponent, IsPresenter), 1 },
        { CombineActionType.SummonPresenter, GameMode.inf_random, battle => Count(battle.Opponent, IsPresenter), 1 },
        { CombineActionType.ChangeLineStars, GameMode.pvp_random, battle => SumStars(battle.Opponent), -1 },
    };

    /// <summary>A card's rune at its best, what of the battle it changes beside the action of its card, and by how much.</summary>
    public static readonly TheoryData<RuneBuffKey, int, Func<QuietBattle, long>, long> Runes = new()
    {
        { RuneBuffKey.rune_sp_headshot, 14034, battle => Count(battle.Opponent, unit => unit.IdCard != 0), -1 },
        { RuneBuffKey.rune_sp_double_headshot, 13023, battle => SumStars(battle.Opponent), -2 },
        { RuneBuffKey.rune_sp_combine_star_up_rate, 12014, battle => battle.Player.World.Board.GetCells(7)!.Star, 1 },
        { RuneBuffKey.rune_sp_summon_dual, 14005, battle => Count(battle.Player, unit => unit.IdCard != 0), -1 + 2 },
        { RuneBuffKey.rune_sp_summon_self_rate, 14033, battle => Count(battle.Player, unit => unit.IdCard != 0), -1 + 1 },
        { RuneBuffKey.rune_sp_aurora_summon_self_rate, 14054, battle => Count(battle.Player, unit => unit.IdCard != 0), -1 + 1 },
    };

    [Theory]
    [MemberData(nameof(Actions))]
    public void Merging_into_a_card_sets_off_its_action(
        CombineActionType action,
        GameMode mode,
        Func<QuietBattle, long> measure,
        long change
    )
    {
        Assert.Equal(change, Merge(CreateBattle(mode, FindCard(mode, action)), measure));
    }

    /// <summary>Two units of three stars make one of four, whose new star the first card gives away.</summary>
    [Theory]
    [InlineData(CombineActionType.GiveStar, GameMode.pvp_random, 3 - 6 + 1)]
    [InlineData(CombineActionType.AddOpUnitStar, GameMode.inf_random, 4 - 6 + 1)]
    public void A_star_is_given_to_a_unit_that_can_gain_one(CombineActionType action, GameMode mode, int change)
    {
        var card = FindCard(mode, action);
        var battle = CreateBattle(mode, card);
        Place(battle, battle.Player, card, [.. new[] { 0, 1, 3, 4, 5, 6, 8 }.Select(static cell => (cell, UnitData.MaxStar))]);
        Place(
            battle,
            battle.Opponent,
            Peaceful,
            [.. new[] { 0, 1, 3, 4, 5, 6, 8, 9, 10, 11, 13, 14 }.Select(static cell => (cell, UnitData.MaxStar))]
        );
        battle.Step(500);
        Assert.Equal(change, Merge(battle, battle => SumStars(battle.Player) + SumStars(battle.Opponent)));
    }

    [Fact]
    public void A_squall_slows_all_mobs_within_reach_of_the_merge()
    {
        var battle = CreateBattle(GameMode.pvp_random, SquallOtter);
        var mobs = battle.AddMobs(100_000, 1_000_000, 1_100_000);
        battle.Request(1, new RequestCardAction { Source = 2, Target = 7 });
        battle.Step(1000);
        Assert.Equal([false, true, true], mobs.Select(mob => mob.HasBuffType(BuffType.DebuffSlow)));
    }

    [Theory]
    [MemberData(nameof(Runes))]
    public void A_rune_adds_to_a_merge_or_takes_the_place_of_its_action(
        RuneBuffKey key,
        int idCard,
        Func<QuietBattle, long> measure,
        long change
    )
    {
        var battle = CreateBattle(
            GameMode.pvp_random,
            idCard,
            prepare: state => state.Player01.CardRunes[idCard] = new RuneSyncData { Runes = { [(int)key] = 10_000 } }
        );
        Assert.Equal(change, Merge(battle, measure));
        Assert.Equal(0, key == RuneBuffKey.rune_sp_headshot ? CountBuffs(battle.Player, BuffType.ShieldOnce) : 0);
    }

    [Theory]
    [InlineData(RuneBuffKey.rune_sp_summon_self_rate, 14033)]
    [InlineData(RuneBuffKey.rune_sp_aurora_summon_self_rate, 14054)]
    [InlineData(RuneBuffKey.rune_sp_awaken_orb_replace, 14062)]
    public void On_a_full_board_a_unit_that_a_rune_brings_takes_the_place_that_the_merge_frees(RuneBuffKey key, int idCard)
    {
        var battle = CreateBattle(
            GameMode.pvp_random,
            idCard,
            prepare: state => state.Player01.CardRunes[idCard] = new RuneSyncData { Runes = { [(int)key] = 10_000 } }
        );
        Place(
            battle,
            battle.Player,
            Peaceful,
            [.. Enumerable.Range(0, BoardData.CellCount).Except([2, 7, 9]).Select(static cell => (cell, 1))]
        );
        battle.Step(500);
        Assert.Equal(0, Merge(battle, battle => Count(battle.Player, unit => unit.IdCard != 0)));
    }

    [Fact]
    public void A_presenter_helps_while_its_card_is_enhanced_and_weakens_those_in_whose_place_it_lands()
    {
        var battle = CreateBattle(GameMode.pvp_random, 15003);
        var board = battle.Player.World.Board;
        board.StartCardEnhancement(battle.Tick, board.GetCells(2)!.ConstCard!);
        battle.Step(500);
        Assert.Equal(1, Merge(battle, _ => board.GetUnitCount(ConstCommon.davi_champ_angel_presenter_card_id)));

        battle.Rule.SetSchedule(
            battle.Tick + 300,
            battle.Opponent.World.Board.Usn,
            ScheduleType.Board,
            new ScheduleSummonPresenter
            {
                TgtCellIndex = 7,
                Star = 1,
                SummonIdCard = ConstCommon.davi_champ_doroz_presenter_card_id,
            }
        );
        battle.Step(1000);
        Assert.Equal(Peaceful, battle.Opponent.World.Board.GetCells(7)!.IdCard);
        Assert.Equal(3, CountBuffs(battle.Opponent, BuffType.DebuffDmgDown));
    }

    [Fact]
    public void Merges_without_a_match_take_a_combo_back_to_its_last_full_ten_and_then_further()
    {
        var battle = CreateBattle(GameMode.pvp_random, FindCard(GameMode.pvp_random, CombineActionType.AddBoardBuffRgb));
        var board = battle.Player.World.Board;
        board.GetSyncData().RgbCombineCombo = 12;
        foreach (var combo in new[] { 10, 0, 0 })
        {
            battle.Rule.CombineAction(1, null, board.GetCells(7)!, battle.Tick);
            Assert.Equal(combo, board.GetSyncData().RgbCombineCombo);
        }
    }

    /// <summary>Both players have three units. The first has one that is slowed, the other has a mob that is half dead.</summary>
    private static QuietBattle CreateBattle(GameMode mode, int idCard, Action<GameSyncData>? prepare = null)
    {
        var battle = new QuietBattle(
            new BattlePlan
            {
                Mode = mode,
                Cards = [idCard, 11001, 11002, 11003, 11004],
                OpCards = [Peaceful, 11001, 11002, 11003, 11004],
            },
            prepare
        );
        Place(battle, battle.Player, idCard, (2, 3), (7, 3), (9, 2));
        Place(battle, battle.Opponent, Peaceful, (2, 3), (7, 3), (12, 3));
        battle.AddMob(1000, player: battle.Opponent);
        battle.Player.World.Board.GetCells(9)!.AddBuffState(BuffType.DebuffSlow, 1000, 0);
        GetTower(battle).SkillActiveTick = 1_000_000;
        Hurt(battle);
        battle.Step(500);
        return battle;
    }

    /// <returns>How much the merge of two units changed something.</returns>
    private static long Merge(QuietBattle battle, Func<QuietBattle, long> measure)
    {
        var before = measure(battle);
        battle.Request(1, new RequestCardAction { Source = 2, Target = 7 });
        battle.Step(4000);
        return measure(battle) - before;
    }

    private static int FindCard(GameMode mode, CombineActionType action) =>
        Tables.Card.Select(row => row.id_card).First(id => ConstCard.GetData(mode.ToRuleType(), id, 11)?.CombineActionType == action);

    private static void Place(QuietBattle battle, PlayerData player, int idCard, params (int Cell, int Star)[] units)
    {
        foreach (var (cell, star) in units)
        {
            battle.Rule.SummonCardByCard(player, cell, idCard, star, battle.Tick + 100, 0);
            player.World.Board.GetCells(cell)!.GetSyncData().NextUniqueProperty = (int)Direction.Left;
        }

        battle.Step();
    }

    /// <summary>Halves the lives of the opponent's mobs.</summary>
    private static void Hurt(QuietBattle battle) =>
        battle.Rule.SetSchedule(
            battle.Tick + 100,
            battle.Opponent.World.Road.Usn,
            ScheduleType.Road,
            new ScheduleModifyHPAllMob
            {
                AttackerTeam = (int)battle.Player.Team,
                IdCard = Peaceful,
                IsDamage = 1,
                Percent = 5000,
            }
        );

    private static int Count(PlayerData player, Func<UnitData, bool> condition) =>
        player.World.Board.GetUnitEnumerable().ToArray().Count(condition);

    private static int CountBuffs(PlayerData player, BuffType type) => Count(player, unit => unit.HasBuffType(type));

    private static long CountFastMobs(QuietBattle battle) => GetMob(battle).HasBuffType(BuffType.BuffSpeedUp) ? 1 : 0;

    private static int SumStars(PlayerData player) => player.World.Board.GetUnitEnumerable().ToArray().Sum(unit => unit.Star);

    private static long SumScores(QuietBattle battle) => battle.Player.World.Board.Scores.GetGenerators().Sum(generator => generator.Score);

    private static bool IsTransformed(UnitData unit) => unit.StateReason == UnitStateReason.Transform;

    private static bool IsPresenter(UnitData unit) =>
        unit.IdCard == ConstCommon.davi_champ_doroz_presenter_card_id || unit.IdCard == ConstCommon.davi_champ_angel_presenter_card_id;

    private static MobData GetMob(QuietBattle battle) => battle.Opponent.World.Road.GetMobDataEnumerable()[0];

    private static RoadData GetRoad(QuietBattle battle) => battle.Player.World.Road;

    private static TowerSyncData GetTower(QuietBattle battle) => battle.Player.World.Tower.GetSyncData();
}
