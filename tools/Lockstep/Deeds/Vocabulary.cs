namespace Vorn.Tiel.Host.Deeds;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// What can be measured while a deed is done. Each word says how things stand at a moment, compared with how they stood at first; the
/// measure takes the most that it comes to. A deed needs something else? Add a word.
/// </summary>
public static class Vocabulary
{
    /// <summary>A word's value for one player's side, in the unit that windows use. Cells: one, or all of the board, some of them empty.</summary>
    public delegate Reading Word(DeedSide side, IReadOnlyList<UnitData> cells);

    private const int Ample = 1_000_000;
    private const int Pace = 100_000;

    /// <summary>As content/cards/shared.txt numbers what lies on roads.</summary>
    private const int HeavyMine = 2;

    public static readonly IReadOnlyDictionary<string, Word> Words = new Dictionary<string, Word>
    {
        // units, in percent of what their card does by itself at these stars
        ["damage"] = (_, units) => Most(units, GetDamage),
        ["added damage"] = (_, units) => Most(units, static u => new(u.AddDamage)), // no percents, but so much on each hit
        ["speed"] = (_, units) => Most(units, GetSpeed),
        ["critical chance"] = (_, units) => Most(units, static u => new((u.CriticalRate - u.UnitConstCard!.CriticalRate) / 100.0)),

        // what all that attack have: damage of a hit, seconds between two, their product a second, chance and extra damage of critical hits
        ["hit"] = (side, units) => new(units.Sum(u => GetHit(side, u))),
        ["interval"] = (side, units) => new(units.Sum(u => GetInterval(side, u)), 0.02),
        ["hit on slowed"] = (side, units) => Most(units, u => GetHitOnSlowed(side, u)), // percent more, without what each percent of slowness adds
        ["harder hit"] = (side, units) => Most(units, u => GetHarderHit(side, u)), // percent more than the unit's damage, by what it hit
        ["shots"] = (side, units) => Most(units, u => new(side.Shots[u.CellIndex])), // at once
        ["last hit"] = (side, units) => new(units.Sum(u => GetLastHit(side, u).Damage)),
        ["hit at full power"] = (side, units) => new(units.Sum(u => GetLastHit(side, u).Damage) / 3.0, 2), // full power triples what windows show
        ["plain interval"] = (side, units) => Most(units, u => new(GetInterval(side, u) * (1 + GetSpeed(u).Value / 100), 0.03)), // without what makes it faster
        ["plain hit"] = (side, units) => new(units.Sum(u => GetHit(side, u) / (1 + GetDamage(u).Value / 100)), 1), // without what others add
        ["hits a second"] = (side, units) => Most(units, u => GetHitsASecond(side, u)),
        ["plain hits a second"] = (side, units) =>
            Most(units, u => GetHitsASecond(side, u, (1 + GetDamage(u).Value / 100) * (1 + GetSpeed(u).Value / 100))),
        ["own damage"] = (_, units) => Most(units, static u => new(u.UnitConstCard!.AttackDamage)), // before it grows
        ["own interval"] = (_, units) => Most(units, static u => new(u.ConstCard!.AttackTotalTime / 1000.0, 0.01)), // without bursts of speed
        ["own hits a second"] = (side, units) => Most(units, u => new(GetHit(side, u) * 1000 / u.ConstCard!.AttackTotalTime, 1)),
        ["critical hits"] = (_, units) => Most(units, static u => new(u.CriticalRate / 100.0)),
        ["critical hits on slowed"] = (side, units) => Most(units, u => GetCriticalHitsOnSlowed(side, u)), // of all such hits, percent more than usual
        ["critical damage"] = (_, units) =>
            Most(units, static u => new(u.GetCriticalDamage(Ample, u.ConstProj!, Ample) * 100.0 / Ample - 100)),

        ["damage from mana"] = (side, units) => Most(units, u => GetDamageFromMana(side, u)), // in percent of its player's mana
        ["growth"] = (side, units) => Most(units, u => GetGrowth(side, u)), // of its damage, a second
        ["damage gained"] = (side, units) => Most(units, u => GetGain(side, u)), // since the deed began
        ["gifts"] = (side, units) => Most(units, u => GetGifts(side, u)), // how much more than at first others add to its speed
        ["buff lasts"] = (side, units) => Most(units, u => new(GetBuffTime(u, side.Tick), 0.1)), // seconds for which a buff of a unit is still there

        // units, by number
        ["stars"] = (side, units) => new(units.Sum(u => GetStars(u) - side.Before[u.CellIndex].Star)),
        ["units"] = (side, units) => new(units.Sum(u => Math.Sign(u.IdCard) - Math.Sign(side.Before[u.CellIndex].Card))),
        ["units stronger"] = (_, units) => new(units.Count(static u => GetDamage(u).Value > 1)),
        ["units faster"] = (_, units) => new(units.Count(static u => GetSpeed(u).Value > 1)),
        ["units cursed"] = (_, units) =>
            new(units.Count(static u => u.GetStateEnumerable().ToArray().Any(static state => GameRuleHelper.IsDebuff(state.BuffType)))),
        ["units slower"] = (_, units) => new(units.Count(static u => GetSpeed(u).Value < -1)),
        ["units leaving"] = (_, units) => new(units.Count(static u => u.IdCard != 0 && u.ExpireTick != 0)), // soon to be another one
        ["bursts"] = (side, _) => new(side.Bursts), // of speed
        ["growing"] = (_, units) =>
            new(units.Where(static u => u.IdCard != 0).Select(static u => u.GrowUpTime).DefaultIfEmpty().Max() / 1000.0, 0.1), // seconds until a unit turns into another
        ["jobs"] = (_, units) => Most(units, static u => new(u.SuccessJobCount)), // how often a unit did what it does now and then
        ["jobs made up for"] = (side, _) => GetJobsMadeUpFor(side), // percent of what units hadn't done yet when they were merged
        ["jokers"] = (_, units) => new(units.Count(static u => u.IdCard != 0 && u.UniqueProperty == Faces.Joker)), // units with the face that fits everywhere
        ["tokens"] = (_, units) => new(units.Sum(static u => u.IdCard == 0 ? 0 : u.Token)),
        ["units changed"] = (side, units) =>
            new(units.Count(u => u.IdCard != 0 && side.Before[u.CellIndex].Card is not 0 and var card && card != u.IdCard)),
        ["units frozen"] = (_, units) => new(units.Count(static u => u.IdCard != 0 && u.HasBuffType(BuffType.Freeze))),
        ["units awake"] = (_, units) => new(units.Count(static u => u.IdCard != 0 && u.AwakeEndTick != 0)),
        ["units sheltered"] = (_, units) => new(units.Count(static u => u.IdCard != 0 && u.HasBuffType(BuffType.ShieldOnce))), // from the next curse
        ["units washed"] = (side, _) => new(side.Washes), // rid of their curses

        // what a player has
        ["mana"] = (side, _) => new(side.Player.World.Mana - side.Mana),
        ["mana at once"] = (side, _) => new(side.LastMana), // the last time that some came
        ["tower's rest"] = (side, _) => new(Math.Max(0, side.Player.World.Tower.SkillActiveTick - side.Tick) / 1000.0, 0.1),
        ["tower's rest cut"] = (side, _) => new(side.RestCut / 1000.0, 0.1),
        ["tower silent"] = (side, _) => new(side.Player.World.Tower.IsSilence(side.Tick) ? 1 : 0),
        ["tower's gauge"] = (side, _) => new(side.Player.World.Tower.TowerGauge / 100.0), // full at 100
        ["tower's price"] = (side, _) => new(side.Player.World.Tower.NextTowerSkillCost - side.TowerPrice, 1),
        ["champion's rest"] = (side, _) => new(side.Champions.Sum(slot => Math.Max(0, slot.CardSkillActiveTick - side.Tick)) / 1000.0, 0.1),
        ["champion's price"] = (side, _) => new(side.Champions.Sum(static slot => slot.CardSkillManaCost)),

        // monsters
        ["monsters hit"] = (side, _) => new(side.HitNow), // by one shot
        ["monsters hurt"] = (side, _) => new(side.Hits.Select(static hit => hit.Monster).Distinct().Count()), // so far
        ["monsters' speed"] = (side, _) => Most(side.Monsters, static mob => Share(mob.Speed, mob.ConstMob.Speed)),
        ["monsters' health"] = (side, _) => Most(side.Monsters, mob => PartOf(mob.GetMaxHp(), GetUsualHealth(side, mob))), // in percent of what they usually have
        ["monsters' extra mana"] = (side, _) => Most(side.Monsters, static mob => new(mob.RewardMana - mob.ConstMob.Mana)), // than their like bring
        ["monsters' toughness"] = (side, _) => Most(side.Monsters, static mob => new(100 - mob.Strong / 100.0)), // percent less damage from every hit
        ["monsters' weakness"] = (side, _) => Most(side.Monsters, static mob => new(mob.Weak / 100.0 - 100)), // percent more damage from every hit
        ["road's toughness"] = (side, _) => Most(side.Monsters, mob => new(100 - side.Player.World.Road.GetStrong(mob) / 100.0)), // for all there
        ["health lost"] = (side, _) => PartOf(side.LastHarm, GetHealth(side)), // in percent of all that a monster has, at once and without a shot
        ["blow"] = (side, _) => new(side.Blow, 0.2), // the same, whatever it was
        ["health gained"] = (side, _) => PartOf(side.Heals.LastOrDefault(), GetHealth(side)),
        ["poison"] = (side, _) => new(side.Burns.GetValueOrDefault(BuffType.DebuffPoison)), // damage each second
        ["fire"] = (side, _) => new(side.Burns.GetValueOrDefault(BuffType.DebuffFire)), // damage of a single one, each second
        ["fire by a hit"] = (side, _) => PartOf(side.LastFire.Damage, side.LastFire.Hit), // in percent of its damage
        ["state lasts"] = (side, _) => new(side.StateTicks / 1000.0, 0.1), // seconds for which the last hit changes a monster
        ["harm"] = (side, _) => new(side.LastHarm), // damage without a shot: walls, fire
        ["harm to bosses"] = (side, _) => GetHarmToBosses(side), // percent more than to others
        ["road's fire"] = (side, _) => new(side.Player.World.Road.GetBuffSummary(BuffType.RoadFireUp) / 100.0), // percent hotter
        ["monsters' brittleness"] = (side, _) => Most(side.Monsters, static mob => new(mob.DebuffBrittle / 100.0)),
        ["blast"] = (side, _) => new(side.Blast / (double)Pace, 0.3), // in paces; monsters stand so far apart
        ["obstacles"] = (side, _) => new(side.Player.World.Road.ObstacleCount),
        ["heavy mines"] = (side, _) =>
            new(
                side.Player.World.Road.GetObstacleLocalDataEnumerable().ToArray().Count(static o => o.ConstObstacle.IdObstacle == HeavyMine)
            ),
        ["leaps"] = (side, _) => new(Math.Max(0, side.HitNow - 1)), // of a shot, on to other monsters
        ["hit after a leap"] = (side, _) => GetLeap(side), // percent more than the one before
        ["knockouts"] = (side, _) => new(side.Knockouts),
        ["hits"] = (side, _) => new(side.Hits.Count),
        ["pushes"] = (side, _) => new(side.Pushes),
        ["stuns"] = (side, _) => new(side.Count(BuffType.Stun)),
        ["freezes"] = (side, _) => new(side.Count(BuffType.Freeze)),
        ["heals"] = (side, _) => new(side.Heals.Count),
        ["heal"] = (side, _) => new(100.0 * side.Heals.LastOrDefault() / Math.Max(1, side.Hits.LastOrDefault().Damage), 1), // of a hit's damage
    };

    private static double GetBuffTime(UnitData unit, int tick) =>
        unit.GetStateEnumerable().ToArray().Select(state => GetTimeLeft(state.ExpireTick, tick)).DefaultIfEmpty().Max();

    /// <summary>In seconds; none for what has no end.</summary>
    private static double GetTimeLeft(int end, int tick) => end == int.MaxValue ? 0 : Math.Max(0, end - tick) / 1000.0;

    private static Reading GetJobsMadeUpFor(DeedSide side)
    {
        var left = side.Before.Sum(unit => unit.Card == 0 ? 0 : side.Player.Deck.CardStats.GetConstCard(unit.Card, unit.Star)!.JobMaxCount);
        var came = side.Units.Count() - 1;
        return left == 0 || came < 1 ? default : new(100.0 * came / left, 200.0 / left); // each of two units rounds down
    }

    private static Reading GetDamageFromMana(DeedSide side, UnitData unit) =>
        unit.ConstProj is { } shot && side.Player.World.Mana is > 0 and var mana
            ? new((unit.GetCurrentAttackDamage(side.Tick, shot) - unit.UnitConstCard!.AttackDamage) * 100.0 / mana, 100.0 / mana)
            : default;

    /// <summary>With what the rune of the other player's tower adds to all of them.</summary>
    private static long GetUsualHealth(DeedSide side, MobData mob)
    {
        foreach (var player in side.Player.Upper.GetPlayerEnumerable())
        {
            if (
                player != side.Player
                && player.CardRunes.GetRuneValue(null, player.World.Tower.IdTower, RuneBuffKey.rune_mob_hp_up, out var tougher)
            )
                return mob.ConstMob.Hp * (10000 + tougher) / 10000;
        }

        return mob.ConstMob.Hp;
    }

    private static long GetHealth(DeedSide side) => side.Monsters.Select(static mob => mob.GetMaxHp()).FirstOrDefault();

    private static Reading PartOf(double part, long all) => all == 0 ? default : new(100.0 * part / all, 100.0 / all);

    private static DeedHit GetLastHit(DeedSide side, UnitData unit) =>
        side.Hits.LastOrDefault(hit => hit.Card == unit.IdCard && hit.Card != 0 && !hit.IsCritical);

    private static Reading GetHarderHit(DeedSide side, UnitData unit) =>
        GetLastHit(side, unit) is { Damage: > 0 } hit
            ? Share(hit.Damage, unit.GetCurrentAttackDamage(side.Tick, unit.ConstProj!))
            : default;

    /// <summary>Of two hits one after the other, the weaker second one is that of the same shot.</summary>
    private static Reading GetLeap(DeedSide side)
    {
        var (before, after) = side
            .Hits.Zip(side.Hits.Skip(1))
            .LastOrDefault(static pair => !pair.First.IsCritical && !pair.Second.IsCritical && pair.Second.Damage < pair.First.Damage);
        return Share(after.Damage, before.Damage);
    }

    private static Reading GetGrowth(DeedSide side, UnitData unit)
    {
        var seconds = (side.Tick - side.BeginTick) / 1000.0;
        var (bonus, slack) = GetDamage(unit);
        return seconds < 1 ? default : new((bonus - side.BonusBefore[unit.CellIndex].Damage) / seconds, (slack + 1) / seconds);
    }

    private static Reading GetGain(DeedSide side, UnitData unit)
    {
        var (bonus, slack) = GetDamage(unit);
        return new(bonus - (side.BonusBefore.ElementAtOrDefault(unit.CellIndex).Damage), 2 * slack);
    }

    private static Reading GetGifts(DeedSide side, UnitData unit)
    {
        var before = side.BonusBefore.ElementAtOrDefault(unit.CellIndex).Speed;
        var (bonus, slack) = GetSpeed(unit);
        return before == 0 ? default : new((bonus / before - 1) * 100, slack / before * 100);
    }

    private static Reading GetHarmToBosses(DeedSide side)
    {
        var bosses = side.Monsters.Where(static mob => mob.ConstMob.MobType == MobType.Boss).Select(static mob => mob.SnMob).ToHashSet();
        var harms = side.Hits.Where(static hit => hit.Card == 0).ToLookup(hit => bosses.Contains(hit.Monster), static hit => hit.Damage);
        return harms[true].Any() && harms[false].Any() ? Share(harms[true].Last(), harms[false].Last()) : default;
    }

    private static int GetStars(UnitData unit) => unit.IdCard == 0 ? 0 : unit.Star;

    private static double GetHit(DeedSide side, UnitData unit) =>
        side.Hits.FirstOrDefault(hit => hit.Card == unit.IdCard && hit.Card != 0 && !hit.IsCritical).Damage;

    private static Reading GetHitOnSlowed(DeedSide side, UnitData unit) =>
        side.Hits.LastOrDefault(hit => hit.Card == unit.IdCard && !hit.IsCritical && hit.Slow > 0) is { Damage: > 0 } hit
            ? Share(hit.Damage / (1 + hit.Slow / 100), unit.UnitConstCard!.AttackDamage)
            : default;

    /// <summary>Of all units of the card together, with the room that chance needs.</summary>
    private static Reading GetCriticalHitsOnSlowed(DeedSide side, UnitData unit)
    {
        var hits = side.Hits.FindAll(hit => hit.Card == unit.IdCard && hit.Slow > 0);
        var count = Math.Max(1.0, hits.Count);
        var share = hits.Count(static hit => hit.IsCritical) / count;
        return new(share * 100 - unit.CriticalRate / 100.0, 4 * 100 * Math.Sqrt(share * (1 - share) / count));
    }

    private static Reading GetHitsASecond(DeedSide side, UnitData unit, double bonus = 1)
    {
        var (hit, interval) = (GetHit(side, unit) / bonus, GetInterval(side, unit));
        return interval == 0 ? default : new(hit / interval, 0.03 * hit / interval);
    }

    private static double GetInterval(DeedSide side, UnitData unit) =>
        side.Attacks[unit.CellIndex] is { Between: > 0 } attacks ? (attacks.Last - attacks.First) / 1000.0 / attacks.Between : 0;

    /// <summary>In percent of what the card does by itself.</summary>
    public static Reading GetSpeed(UnitData unit) =>
        unit is { IdCard: not 0, ConstCard: { } card } ? Share(card.AttackTotalTime, unit.AttackTotalTime) : default;

    /// <inheritdoc cref="GetSpeed"/>
    public static Reading GetDamage(UnitData unit) =>
        unit is { IdCard: not 0, ConstProj: { } shot } && unit.UnitConstCard!.AttackDamage > 0
            ? Share(unit.GetCurrentAttackDamage(unit.Upper.Upper.Road.SharedData.Tick, shot), unit.UnitConstCard.AttackDamage)
            : default;

    /// <summary>How many percent more it is, as exactly as whole numbers tell.</summary>
    private static Reading Share(double now, double alone) => alone == 0 ? default : new((now / alone - 1) * 100, 100 / alone);

    private static Reading Most(IReadOnlyList<UnitData> cells, Func<UnitData, Reading> read) =>
        Most(cells.Where(static cell => cell is { IdCard: not 0, ConstCard: not null }), read);

    /// <summary>Of all, the one that differs most.</summary>
    private static Reading Most<T>(IEnumerable<T> all, Func<T, Reading> read) =>
        all.Select(read).OrderByDescending(static reading => Math.Abs(reading.Value)).FirstOrDefault();
}

/// <summary>A measured number, and how far the true one may be from it.</summary>
public readonly record struct Reading(double Value, double Slack = 0);
