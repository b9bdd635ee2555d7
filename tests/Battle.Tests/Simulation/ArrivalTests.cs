namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>What players have paid for comes, whatever happens to units and cells meanwhile.</summary>
public sealed class ArrivalTests
{
    private const int Plain = 11001;
    private const int ChangelingWitch = 14036;
    private const int BlueHeart = 14048;

    private static readonly int[] Others = [0, 1, 2, 3, 4, 10, 11, 12];

    private static IEnumerable<int> Cards =>
        Tables.Card.Where(static row => row.type == (int)CardType.Unit && row.hide == 0).Select(static row => row.id_card);

    /// <summary>Half of the others can't be changed, and who is aimed at leaves just before.</summary>
    [Theory]
    [InlineData(GameMode.pvp_random)]
    [InlineData(GameMode.inf_random)]
    public void All_good_that_a_merge_throws_at_units_finds_one_that_takes_it(GameMode mode)
    {
        var thrown = 0;
        var lost = new List<string>();
        foreach (var card in Cards)
        {
            var battle = new QuietBattle(new BattlePlan { Mode = mode, Cards = GetDeck(card) });
            var taken = 0;
            PlayerData[] players = [battle.Player, battle.Opponent];
            foreach (var player in players)
            {
                foreach (var unit in player.World.Board.GetUnitEnumerable())
                    unit.OnAttacked += (_, projectile, _, success) => taken += Takes(unit, projectile, success) ? 1 : 0;
                foreach (var cell in Others)
                    Put(battle, player, cell, Plain);
            }

            Put(battle, battle.Player, 7, card);
            Put(battle, battle.Player, 8, card);
            battle.Step(300);
            var mark = ConstCard.GetData(RuleType.Pvp, ChangelingWitch, 11)!.CombineAction.Projectile;
            foreach (var player in players)
            foreach (var cell in Others.Where(static cell => cell % 2 == 0))
                player.World.PushHostProjectile(0, false, cell, battle.Tick, 100, 0, player.Team, mark);
            battle.Step(600);

            taken = 0;
            battle.Request(1, new RequestCardAction { Source = 7, Target = 8 });
            var aimed = players
                .SelectMany(static player => player.World.GetSyncData().HostProjs.Values.Select(shot => (player, shot)))
                .Where(static x =>
                    ConstProjectile.GetData(x.shot.ConstProjKey)
                        is { TargetType: TargetType.Cell, DamageType: not DamageType.FloorBuff } shot
                    && !GameRuleHelper.IsHarmful(shot)
                )
                .ToArray();
            while (battle.Tick < 8000)
            {
                foreach (var (player, shot) in aimed.Where(x => x.shot.HitTick == battle.Tick + 400))
                    battle.Rule.TryToUnitStarDown(player.World.Board.GetUnit(shot.Target)!, 300, 7, UnitStateReason.None);
                battle.Step();
            }

            thrown += aimed.Length;
            if (taken != aimed.Length)
                lost.Add($"{card}: {taken} of {aimed.Length}");
        }

        Assert.Empty(lost);
        Assert.InRange(thrown, 5, 100);
    }

    [Theory]
    [InlineData(GameMode.pvp_random)]
    [InlineData(GameMode.inf_random)]
    public void A_unit_that_a_merge_calls_onto_a_full_board_comes_however_quick_the_next_summon_is(GameMode mode)
    {
        var calls = Cards.Where(card => CountCalled(card, false) > 0).ToArray();
        Assert.NotEmpty(calls);
        Assert.All(calls, card => Assert.Equal(1, CountCalled(card, true)));

        int CountCalled(int card, bool summons)
        {
            var battle = new QuietBattle(new BattlePlan { Mode = mode, Cards = GetDeck(card) });
            for (var cell = 0; cell < BoardData.CellCount; cell++)
                Put(battle, battle.Player, cell, cell is 7 or 8 ? card : Plain);
            battle.Step(300);
            battle.Request(1, new RequestCheatMana { TargetIdUser = 1, ManaDiff = 5000 });
            battle.Request(1, new RequestCardAction { Source = 7, Target = 8 });
            for (var i = 0; i < 8; i++)
            {
                if (summons)
                    battle.Request(1, new RequestSummonCard());
                else
                    battle.Step();
            }

            var source = battle.Player.World.Board.GetUnit(7)!;
            return source.HasNext() && source.StateReason == UnitStateReason.SummonByCard ? 1 : 0;
        }
    }

    /// <summary>Larvae grow up by themselves. Whenever the heart is refused, it is still there.</summary>
    [Fact]
    public void A_heart_reaches_its_unit_also_while_that_one_changes()
    {
        const int larva = 13009;
        var (given, kept) = (0, 0);
        for (var before = 100; before <= 1500; before += 100)
        {
            var board = new TestBoard((7, larva, 3), (8, BlueHeart, 3));
            while (board[7].GrowUpTime > before)
                board.Run(GameData.StepTick);
            board.Drag(8, 7);
            var isRefused = board.Refusal != null;
            board.Run(2500);
            kept += isRefused && board[8].IdCard == BlueHeart ? 1 : 0;
            given += !isRefused && board[7].HasBuffType(BuffType.BuffSpeedUp) ? 1 : 0;
        }

        Assert.Equal((12, 3), (given, kept));
    }

    [Theory]
    [InlineData(13023)]
    [InlineData(14008)]
    [InlineData(ChangelingWitch)]
    public void Whoever_merges_the_target_away_in_time_escapes_what_harms(int attacker)
    {
        var board = new TestBoard((7, Plain, 3), (8, Plain, 3), (2, Plain, 5));
        var harm = ConstCard.GetData(RuleType.Pvp, attacker, 11)!.CombineAction.Projectile;
        board.Player.World.PushHostProjectile(0, true, 7, board.Tick, 1300, 0, TeamType.None, harm);
        board.Run(200);
        board.Drag(7, 8);
        board.Run(6000);

        Assert.Equal((5, false, false), (board[2].Star, board[2].HasNext(), board[2].HasBuffType(BuffType.Freeze)));
    }

    /// <summary>A star taken at the same time keeps the unit busy, but not its shield.</summary>
    [Theory]
    [InlineData(13023)]
    [InlineData(14008)]
    [InlineData(ChangelingWitch)]
    public void What_a_shield_stops_does_not_fly_on(int attacker)
    {
        var board = new TestBoard((7, Plain, 3), (8, Plain, 3));
        board[7].AddBuffState(BuffType.Freeze, 1, 0);
        board[7].AddBuffState(BuffType.ShieldOnce, 0, 0);
        board.Rule.TryToUnitStarDown(board[7], 600, 1, UnitStateReason.None);
        var harm = ConstCard.GetData(RuleType.Pvp, attacker, 11)!.CombineAction.Projectile;
        board.Player.World.PushHostProjectile(0, true, 7, board.Tick, 300, 0, TeamType.None, harm);
        board.Run(2000);

        Assert.False(board[7].HasBuffType(BuffType.ShieldOnce));
        Assert.Equal((3, false, false), (board[8].Star, board[8].HasNext(), board[8].HasBuffType(BuffType.Freeze)));
    }

    /// <summary>Without units or monsters that it reaches, or while nobody else can have the victim's stars.</summary>
    [Theory]
    [InlineData(21001, 0)]
    [InlineData(22001, 0)]
    [InlineData(23001, 0)]
    [InlineData(24009, 1)]
    public void A_tower_skill_that_would_do_nothing_costs_nothing(int tower, int units)
    {
        var board = new TestBoard(tower, static state => state.Player01.World.Mana = 500, units == 0 ? [] : [(7, Plain, 3)]);
        board.Run(30_000);
        var mana = board.Mana;
        board.Request(new RequestTowerSkill { Arg1 = board[7].Usn });

        Assert.Equal(BaseGameRule.NoEffect, board.Refusal);
        Assert.Equal((mana, units), (board.Mana, board.Board.GetUnitCount(Plain)));
    }

    [Fact]
    public void Mask_tower_shares_out_half_the_stars_however_few_others_there_are()
    {
        var board = new TestBoard(24009, null, (7, Plain, 7), (8, Plain, 1), (9, Plain, 6));
        board.Run(30_000);
        board.Request(new RequestTowerSkill { Arg1 = board[7].Usn });
        board.Run(3000);

        Assert.Equal((0, 4, 7), (board[7].Star, board[8].Star, board[9].Star));
    }

    [Fact]
    public void Stars_for_a_unit_that_has_gone_part_if_the_others_have_little_room()
    {
        var board = new TestBoard(24009, null, (7, Plain, 7), (8, Plain, 1));
        board.Run(30_000);
        board.Request(new RequestTowerSkill { Arg1 = board[7].Usn });
        board.Rule.TryToUnitStarDown(board[8], 300, 1, UnitStateReason.None);
        for (var cell = 0; cell < 5; cell++)
            board.Rule.SummonCardByCard(board.Player, cell, Plain, 6, board.Tick + 100, 0);
        board.Run(8000);

        Assert.Equal(5 * 6 + 4, board.Board.GetUnitEnumerable().ToArray().Sum(static unit => unit.Star));
    }

    [Fact]
    public void The_red_count_is_not_spent_on_a_unit_that_gets_no_stronger()
    {
        const int count = 14045;
        var board = new TestBoard((7, Plain, 7), (0, count, 7), (1, count, 7), (2, count, 7), (3, count, 7), (4, count, 7), (5, count, 7));
        for (var cell = 0; cell < 6; cell++)
        {
            board.Drag(cell, 7);
            board.Run(1000);
        }

        Assert.Equal((30, count), (board[7].StrigoyStarCnt, board[5].IdCard));
    }

    [Theory]
    [InlineData(13009)]
    [InlineData(13011)]
    public void Units_that_become_others_by_themselves_count_for_the_quest(int card)
    {
        var board = new TestBoard((7, card, 3));
        while ((board[7].IdCard == card || board[7].IdCard == 0) && board.Tick < 500_000)
            board.Run(GameData.StepTick);

        Assert.Equal(1, board.Record.extra.GetValueOrDefault("change_wisp"));
    }

    private static int[] GetDeck(int card) => [.. new[] { card, Plain, 11002, 11005, 11006, 11008 }.Distinct().Take(5)];

    private static void Put(QuietBattle battle, PlayerData player, int cell, int card) =>
        battle.Rule.SummonCardByCard(player, cell, card, 3, battle.Tick + GameData.StepTick, 0);

    private static bool Takes(UnitData unit, ConstProjectile projectile, bool success) =>
        projectile.DamageType == DamageType.AddUnitStar
            ? unit.HasNext() && unit.NextStar > unit.Star
            : success && projectile.DamageType != DamageType.FloorBuff && !GameRuleHelper.IsHarmful(projectile);
}
