namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Concurrent;
using global::System.Collections.Generic;
using global::System.Globalization;
using global::System.IO;
using global::System.Linq;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Deeds;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Model;
using Vorn.Tiel.Settings;

/// <summary>The deeds of all cards, and what the tables of effects have to say about what happens in them.</summary>
[Collection("HTTP")] // others there give the battle its tables, too
public sealed class EffectTablesTests : IDisposable
{
    private const int Tries = 30;

    private static readonly BuffType[] Buffs = Enum.GetValues<BuffType>()[1..]; // all but none

    /// <summary>Some cards do something else where players help each other.</summary>
    private static readonly GameMode[] Modes = [GameMode.pvp_random, GameMode.inf_random];

    /// <summary>Hits and merges of all cards have a look, and units say by how much they change a road. Lines only add to that.</summary>
    private static readonly string[] SeenAnyway = ["hit", "merge", "road"];

    /// <summary>What widgets tell, and what towers that favour all their units show themselves.</summary>
    private static readonly IEnumerable<string> SeenElsewhere =
    [
        .. Buffs.Where(static buff => $"{buff}".EndsWith("Tower", StringComparison.Ordinal)).Select(static buff => $"state {buff} unit"),
        $"state {HRUnitBuffController.AddedDamage} unit",
        .. HRUnitBuffController.Curses.SelectMany(static curse => new[] { $"shots {curse}", $"state {curse} mob" }),
    ];

    /// <summary>What has happened, in the words with which a line for it begins, and a deed that led to it.</summary>
    private readonly ConcurrentDictionary<string, Deed> happened = new();

    public EffectTablesTests()
    {
        var tables = new TableFacade(new TableSetting("", CacheSetting.Instance.KEY_128), null!);
        ContentTables.Fill(tables.GetTableMap());
        Tables.Replace((TableMap)tables.GetTableMap());
        HostLogger.SetLogger(static (_, _) => { }, static (_, _, _) => { });
    }

    public void Dispose() => HostLogger.SetLogger(null, null);

    [Fact]
    public void What_cards_do_is_seen_and_no_effect_waits_for_what_none_does()
    {
        string[] lines =
        [
            .. File.ReadLines(Path.Join(AppContext.BaseDirectory, "content", "effects", EffectTables.Name))
                .Where(static line => line.Length > 0 && line[0] != '#'),
        ];
        var battles = GetBattles().ToList();
        var unused = lines;
        for (var seed = 1; seed <= Tries && battles.Count > 0; seed++)
        {
            battles.AsParallel().ForAll(battle => Watch(new DeedRun(battle.Deed, battle.Trial, seed)));
            unused = [.. unused.Where(line => !GetKeys(line).Any(happened.ContainsKey))];

            // Some things happen by chance: cards for which lines still wait try again.
            var awaited = unused.SelectMany(static line => line.Split(' ')).ToHashSet();
            battles.RemoveAll(battle => !awaited.Contains($"{battle.Deed.CardId}"));
        }

        var shown = lines.SelectMany(GetKeys).Concat(SeenElsewhere).ToHashSet();
        var unseen =
            from deed in happened
            where !shown.Contains(deed.Key) && !SeenAnyway.Contains(deed.Key.Split(' ')[0])
            select $"Nothing shows \"{deed.Key}\" in the deed of {deed.Value.CardId}: {deed.Value}";
        string[] faults = [.. unused.Select(static line => $"No deed leads to this effect: {line}"), .. unseen.Order()];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    [Fact]
    public void A_cell_that_is_about_to_be_harmed_is_marked_otherwise_than_one_that_is_helped()
    {
        var unlike =
            from rule in (RuleType[])[RuleType.Pvp, RuleType.Coop]
            from row in Tables.Card
            where ConstCard.GetData(rule, row.id_card, ConstCard.DefaultLv) != null
            from number in Enum.GetValues<ProjAttackNum>()
            where number is not (ProjAttackNum.None or ProjAttackNum.PassiveObstacle)
            let shot = ConstProjectile.GetData(rule, row.id_card, ConstCard.DefaultLv, 1, 1, number)
            where shot is { IdProj: > 0, TargetType: TargetType.Cell }
            let notice = ShotFile.Find($"{shot.IdProj}").Notice
            where notice.Length > 0 && notice != (IsHarm(shot) ? "Notice_Threat" : "Notice_Cell")
            select $"{shot.IdCard} in {rule}, {shot.DamageType}: {notice}";
        string[] faults = [.. unlike.Distinct()];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    private static bool IsHarm(ConstProjectile shot) =>
        shot.DamageType is DamageType.RemoveUnitStar or DamageType.Transform
        || GameRuleHelper.IsDebuff(shot.BuffType)
        || GameRuleHelper.IsDebuff(shot.FloorBuffType);

    /// <summary>What a line of the tables is for, in the words of <see cref="happened"/>.</summary>
    private static IEnumerable<string> GetKeys(string line) =>
        line.Split(' ', StringSplitOptions.RemoveEmptyEntries) switch
        {
            ["state", var buff, "all", ..] => [$"state {buff} unit", $"state {buff} mob"],
            ["floor", var card, var buff, _, var from, var to, _] => Enumerable
                .Range(0, 16)
                .Where(count =>
                    count >= int.Parse(from, CultureInfo.InvariantCulture) && count <= int.Parse(to, CultureInfo.InvariantCulture)
                )
                .Select(count => $"floor {card} {buff} {count}"),
            ["state" or "hit" or "line" or "road", ..] and var words => [string.Join(' ', words[..3])],
            var words => [string.Join(' ', words[..2])],
        };

    /// <summary>All deeds of cards, in all modes that matter to them, and each boss among units.</summary>
    private static IEnumerable<(Deed Deed, Trial Trial)> GetBattles()
    {
        foreach (var told in DeedFile.All.SelectMany(static file => file.Deeds))
        foreach (var mode in Modes)
            yield return (told.Deed, new Trial(11, 2, told.IsSpecial ? 1 : 0, mode));
        foreach (var boss in Tables.Mob.Where(static mob => (MobType)mob.type is MobType.Boss or MobType.RaidBoss))
            yield return (new Deed(11001, $"everywhere, mob {boss.id_mob} at 0%, 30s", null!), new Trial(11, 2));
    }

    private void Watch(DeedRun run)
    {
        DeedSide[] sides = [run.Own, run.Rival];
        HashSet<MobData> known = [];
        foreach (var road in sides.Select(static side => side.Player.World.Road))
        {
            road.OnMobChainAttacked += (_, card, _) => See($"chain {card}");
            road.OnMobAddAttacked += (card, _) => See($"strike {card}");
            road.OnDoBuffSummary += (values, _) =>
            {
                foreach (
                    var (buff, card) in values
                        .Where(static value => value.Value > 0)
                        .Select(static value => StateLocalData.FromBuffKey(value.Key))
                )
                    See($"road {card} {buff}");
            };
        }

        run.Play(() =>
        {
            foreach (var side in sides)
            {
                Array.ForEach(side.Cells, SeeCell);
                Array.ForEach(side.Monsters, SeeMob);
            }

            foreach (var plan in run.Own.Player.Upper.GetSyncData().Schedules.Values)
                SeePlan(SyncDataUtils.Create((HostMsgType)plan.EventType, plan.EventData));
        });

        void See(string what) => happened.TryAdd(what, run.Deed);

        void SeePlan(IMessage? plan)
        {
            if (plan is ScheduleSpreadToken token)
                See($"line card {token.IdCard}");
            if (plan is ScheduleBuffUnitOnBoard { ForecastTick: > 0 } buff)
                See($"line card {buff.SrcIdCard}");
        }

        void SeeCell(UnitData unit)
        {
            SeeFloor(unit);
            foreach (var buff in Buffs)
            {
                if (unit.HasBuffType(buff) || unit.HasEnchant(buff))
                    See($"state {buff} unit");
                if (unit.HasEnchantProj(buff))
                    See($"shots {buff}");
                if (unit.Upper.GetValue(unit.Star, buff) > 0)
                    See($"board {buff}");
            }

            if (unit.StateReason == UnitStateReason.CombineSrc)
                See($"merge {unit.IdCard}");
            // Towers mark their cells themselves.
            if (unit.StateReason == UnitStateReason.SummonByCard && !Deed.IsTower(unit.StateReasonArg))
                See($"summon {unit.StateReasonArg}");
        }

        // One look is enough for all that lies on a cell.
        void SeeFloor(UnitData cell)
        {
            var owner = cell.FloorBuffStateOwnerIdCard;
            if (!Buffs.Any(buff => cell.Floor.HasFloorBuffState(StateLocalData.ToBuffKey(buff, owner))))
                return;

            var looks = EffectTables.Current.Floors.FindAll(look => cell.Floor.HasFloorBuffState(look.ToKey()));
            if (looks.Count == 0)
                See($"floor {owner}");
            foreach (var look in looks)
                See(
                    $"floor {look.cardId} {look.buffType} "
                        + look.cond.conditionType switch
                        {
                            ConditionType.ConnectionCnt => cell.Floor.ConnectedFloorBuffCnt,
                            ConditionType.StackCnt => cell.Floor.GetFloorBuffStackCount(look.buffType),
                            _ => cell.Floor.FloorBuffOnBoardCnt,
                        }
                );
        }

        void SeeMob(MobData mob)
        {
            foreach (var buff in Buffs.Where(mob.HasBuffType))
                See($"state {buff} mob");
            if (!known.Add(mob))
                return;

            // They strike whole lines when they get weaker, later than anybody here waits.
            if (mob.ConstMob.MobType == MobType.RaidBoss)
                See($"line boss {mob.IdMob}");
            mob.OnAttacked += (_, shot, _, _, _) => See($"hit {shot?.IdCard} attack");
            mob.OnSkillAttacked += (_, isHeal, card) => See($"hit {card} {(isHeal ? "heal" : "skill")}");
        }
    }
}
