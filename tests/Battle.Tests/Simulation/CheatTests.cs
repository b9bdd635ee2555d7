namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Tests.Constants;

/// <summary>Requests of developers and tutorials. The switch counts for all battles, so these tests run alone.</summary>
[Collection(nameof(OwnTables))]
public sealed class CheatTests
{
    /// <summary>A request, what of the battle it changes, and by how much. The shots come from a partner, and so give stars.</summary>
    public static readonly TheoryData<IMessage, Func<QuietBattle, int>, int> Cheats = new()
    {
        {
            new RequestCheatMana { TargetIdUser = 2, ManaDiff = 50 },
            battle => battle.Opponent.World.Mana,
            50
        },
        {
            new RequestCheatTowerHp { TargetIdUser = 2, TowerHpDiff = -1 },
            battle => battle.Opponent.World.Tower.Hp,
            -1
        },
        {
            new RequestCheatSummonCard
            {
                TargetIdUser = 1,
                CellIndex = 3,
                IdCard = 11001,
                Star = 7,
            },
            battle => battle.Player.World.Board.GetCells(3)!.Star,
            7
        },
        {
            new RequestCheatCombineProj
            {
                TargetIdUser = 1,
                IdCard = 13023,
                Lv = 1,
                Star = 1,
                Power = 1,
            },
            SumStars,
            2
        },
        {
            new RequestCheatCombineProj
            {
                TargetIdUser = 1,
                CellIndex = 7,
                IdCard = 13023,
                Lv = 1,
                Star = 1,
                Power = 1,
            },
            SumStars,
            1
        },
        {
            new RequestCheatCreateMob { TargetIdUser = 1, IdMob = 1001 },
            battle => battle.Road.GetMobDataEnumerable().Length,
            1
        },
        {
            new RequestCheatProcessWave { Process = 1 },
            battle => battle.Rule.ProcessWave ? 1 : 0,
            1
        },
        {
            new RequestCheatSilence { TargetIdUser = 1, DurationTick = 9000 },
            battle => battle.Player.World.Tower.IsSilence(battle.Tick) ? 1 : 0,
            1
        },
        {
            new RequestCheatUsable { TargetIdUser = 1, IdUsable = 2 },
            battle => battle.Player.World.IsUsableContains(2) ? 1 : 0,
            1
        },
        { new RequestCheatWin(), battle => battle.Result == null ? 0 : 1, 1 },
    };

    [Theory]
    [MemberData(nameof(Cheats))]
    public void Cheats_change_the_battle_unless_they_are_switched_off(IMessage cheat, Func<QuietBattle, int> measure, int change)
    {
        Assert.Equal(change, Measure());
        Host.AvailableCheat = false;
        try
        {
            Assert.Equal(0, Measure());
        }
        finally
        {
            Host.AvailableCheat = true;
        }

        int Measure()
        {
            var battle = new QuietBattle(new BattlePlan { Mode = GameMode.racetrack_random });
            foreach (var cell in new[] { 6, 7 })
                battle.Rule.SummonCardByCard(battle.Player, cell, 11001, 3, battle.Tick + 100, 0);
            battle.Step(500);
            var before = measure(battle);
            battle.Request(1, cheat);
            battle.Step(2000);
            return measure(battle) - before;
        }
    }

    [Theory]
    [InlineData(-1, 11001, 1, 0, -75063)]
    [InlineData(7, 11001, 1, 0, -75057)]
    [InlineData(3, 11006, 1, 0, -75058)]
    [InlineData(3, 11001, 8, 0, -75059)]
    [InlineData(3, 11001, 1, 1, -75194)]
    public void A_cheated_summon_keeps_to_the_board_the_deck_and_the_purse(int cell, int idCard, int star, int useCost, int code)
    {
        var board = new TestBoard(21002, state => state.Player01.World.Mana = 0, (7, 11001, 1));
        board.Request(
            new RequestCheatSummonCard
            {
                TargetIdUser = 1,
                CellIndex = cell,
                IdCard = idCard,
                Star = star,
                UseCost = useCost,
            }
        );
        Assert.Equal(code, board.Refusal);
    }

    private static int SumStars(QuietBattle battle) =>
        battle.Player.World.Board.GetCells(6)!.Star + battle.Player.World.Board.GetCells(7)!.Star;
}
