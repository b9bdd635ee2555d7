namespace Vorn.Tiel.Host.Deeds;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>
/// What can be measured while a deed is done. Each word says how things stand at a moment, compared with how they stood at first; the
/// measure takes the most that it comes to. A deed needs something else? Add a word.
/// </summary>
public static class Vocabulary
{
    /// <summary>A word's value for one player's side, in the unit that windows use. Cells: one, or all of the board, some of them empty.</summary>
    public delegate Reading Word(DeedSide side, IReadOnlyList<UnitData> cells);

    private const int Ample = 1_000_000;

    public static readonly IReadOnlyDictionary<string, Word> Words = new Dictionary<string, Word>
    {
        // units, in percent of what their card does by itself at these stars
        ["damage"] = (_, units) => Most(units, GetDamage),
        ["speed"] = (_, units) => Most(units, static u => Share(u.ConstCard!.AttackTotalTime, u.AttackTotalTime)),
        ["critical chance"] = (_, units) => Most(units, static u => new((u.CriticalRate - u.ConstCard!.CriticalRate) / 100.0)),

        // what all that attack have: damage of a hit, seconds between two, their product a second, chance and extra damage of critical hits
        ["hit"] = (side, units) => new(units.Sum(u => GetHit(side, u))),
        ["interval"] = (side, units) => new(units.Sum(u => GetInterval(side, u)), 0.02),
        ["hit on slowed"] = (side, units) => Most(units, u => GetHitOnSlowed(side, u)), // percent more, without what each percent of slowness adds
        ["plain hit"] = (side, units) => new(units.Sum(u => GetHit(side, u) / (1 + GetDamage(u).Value / 100)), 1), // without what others add
        ["hits a second"] = (side, units) => Most(units, u => GetHitsASecond(side, u)),
        ["plain hits a second"] = (side, units) => Most(units, u => GetHitsASecond(side, u, 1 + GetDamage(u).Value / 100)),
        ["critical hits"] = (_, units) => Most(units, static u => new(u.CriticalRate / 100.0)),
        ["critical damage"] = (_, units) =>
            Most(units, static u => new(u.GetCriticalDamage(Ample, u.ConstProj!, Ample) * 100.0 / Ample - 100)),

        // units, by number
        ["stars"] = (side, units) => new(units.Sum(u => GetStars(u) - side.Before[u.CellIndex].Star)),
        ["units"] = (side, units) => new(units.Sum(u => Math.Sign(u.IdCard) - Math.Sign(side.Before[u.CellIndex].Card))),
        ["units stronger"] = (_, units) => new(units.Count(static u => GetDamage(u).Value > 1)),
        ["units changed"] = (side, units) =>
            new(units.Count(u => u.IdCard != 0 && side.Before[u.CellIndex].Card is not 0 and var card && card != u.IdCard)),

        // what a player has
        ["mana"] = (side, _) => new(side.Player.World.Mana - side.Mana),
        ["tower's rest"] = (side, _) => new(Math.Max(0, side.Player.World.Tower.SkillActiveTick - side.Tick) / 1000.0, 0.1),
        ["champion's rest"] = (side, _) => new(side.Champions.Sum(slot => Math.Max(0, slot.CardSkillActiveTick - side.Tick)) / 1000.0, 0.1),
        ["champion's price"] = (side, _) => new(side.Champions.Sum(static slot => slot.CardSkillManaCost)),

        // monsters
        ["monsters hit"] = (side, _) => new(side.HitNow), // by one shot
        ["monsters' speed"] = (side, _) => Most(side.Monsters, static mob => Share(mob.Speed, mob.ConstMob.Speed)),
        ["hits"] = (side, _) => new(side.Hits.Count),
        ["pushes"] = (side, _) => new(side.Pushes),
        ["stuns"] = (side, _) => new(side.Count(BuffType.Stun)),
        ["heals"] = (side, _) => new(side.Heals.Count),
        ["heal"] = (side, _) => new(100.0 * side.Heals.LastOrDefault() / Math.Max(1, side.Hits.LastOrDefault().Damage), 1), // of a hit's damage
    };

    private static int GetStars(UnitData unit) => unit.IdCard == 0 ? 0 : unit.Star;

    private static double GetHit(DeedSide side, UnitData unit) =>
        side.Hits.FirstOrDefault(hit => hit.Card == unit.IdCard && !hit.IsCritical).Damage;

    private static Reading GetHitOnSlowed(DeedSide side, UnitData unit) =>
        side.Hits.LastOrDefault(hit => hit.Card == unit.IdCard && !hit.IsCritical && hit.Slow > 0) is { Damage: > 0 } hit
            ? Share(hit.Damage / (1 + hit.Slow / 100), unit.UnitConstCard!.AttackDamage)
            : default;

    private static Reading GetHitsASecond(DeedSide side, UnitData unit, double bonus = 1)
    {
        var (hit, interval) = (GetHit(side, unit) / bonus, GetInterval(side, unit));
        return interval == 0 ? default : new(hit / interval, 0.03 * hit / interval);
    }

    private static double GetInterval(DeedSide side, UnitData unit) =>
        side.Attacks[unit.CellIndex] is { Between: > 0 } attacks ? (attacks.Last - attacks.First) / 1000.0 / attacks.Between : 0;

    private static Reading GetDamage(UnitData unit) =>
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
