namespace Vorn.Tiel.Host.Deeds;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>One player's side of a deed: what stood there, and what has happened since.</summary>
public sealed class DeedSide(PlayerData player)
{
    private readonly HashSet<int> watched = [];
    private readonly HashSet<(int Monster, BuffType State)> states = [];
    private readonly List<BuffType> arrived = [];
    private readonly Dictionary<int, long> healths = [];
    private readonly int[] attackCounts = new int[BoardData.CellCount];
    private readonly int[] newShots = new int[BoardData.CellCount];
    private readonly int[] cursed = new int[BoardData.CellCount];
    private int hitsBefore;
    private int restBefore;
    private int manaBefore = int.MaxValue;

    public PlayerData Player => player;
    public int Tick => player.World.Road.SharedData.Tick;

    /// <summary>All units that stand there now.</summary>
    public IEnumerable<UnitData> Units => Cells.Where(static unit => unit is { IdCard: not 0, ConstCard: not null });

    /// <summary>All cells, with their units or without.</summary>
    public UnitData[] Cells { get; } = player.World.Board.GetUnitEnumerable().ToArray();

    /// <summary>Cards of the deck with a skill.</summary>
    public IEnumerable<SlotData> Champions =>
        Enumerable.Range(0, 5).Select(slot => player.Deck.GetSlotByIndex(slot)!).Where(static slot => slot.CardSkillManaCost > 0);

    public MobData[] Monsters => player.World.Road.GetMobDataEnumerable().ToArray();

    /// <summary>Mana at the beginning.</summary>
    public int Mana { get; private set; }

    /// <summary>What came last at once.</summary>
    public int LastMana { get; private set; }

    /// <summary>Card and stars of each cell at the beginning.</summary>
    public (int Card, int Star)[] Before { get; private set; } = [];

    /// <summary>By how many percent the unit of each cell hit harder and attacked faster at the beginning.</summary>
    public (double Damage, double Speed)[] BonusBefore { get; private set; } = [];

    /// <summary>What the tower's skill cost at the beginning.</summary>
    public int TowerPrice { get; private set; }

    /// <summary>When the deed began.</summary>
    public int BeginTick { get; private set; }

    /// <summary>The furthest that monsters hurt in one step have stood apart.</summary>
    public int Blast { get; private set; }

    /// <summary>All that has hurt monsters of this road.</summary>
    public List<DeedHit> Hits { get; } = [];

    /// <summary>The last damage without a shot.</summary>
    public long LastHarm => Hits.LastOrDefault(static hit => hit.Card == 0).Damage;

    /// <summary>The most of its health that a monster has lost in one step, in percent.</summary>
    public double Blow { get; private set; }

    /// <summary>How many monsters the last step hurt.</summary>
    public int HitNow { get; private set; }

    /// <summary>How many shots the unit of each cell threw in the last step.</summary>
    public int[] Shots { get; } = new int[BoardData.CellCount];

    /// <summary>How many units got rid of all their curses.</summary>
    public int Washes { get; private set; }

    /// <summary>How often the rune of a unit made it faster after a critical hit.</summary>
    public int Bursts { get; private set; }

    /// <summary>By how many ticks the tower's rest was cut short.</summary>
    public int RestCut { get; private set; }

    /// <summary>How often monsters of this road were pushed.</summary>
    public int Pushes { get; private set; }

    /// <summary>All that has healed monsters of this road.</summary>
    public List<long> Heals { get; } = [];

    /// <summary>What the first poison and the first fire did to a monster of this road, each second.</summary>
    public Dictionary<BuffType, double> Burns { get; } = [];

    /// <summary>For how long the last state of a monster of this road was to last, in ticks.</summary>
    public int StateTicks { get; private set; }

    /// <summary>What the last fire does each second, and the hit that lit it.</summary>
    public (int Damage, long Hit) LastFire { get; private set; }

    /// <summary>How many monsters of this road were beaten by one shot, whatever their health.</summary>
    public int Knockouts { get; private set; }

    /// <summary>When the unit of each cell attacked for the first time and the last time, and how many attacks lie between.</summary>
    public (int First, int Last, int Between)[] Attacks { get; } = new (int, int, int)[BoardData.CellCount];

    /// <summary>How often a monster of this road got into a state.</summary>
    public int Count(BuffType state) => arrived.Count(arrival => arrival == state);

    public void Begin()
    {
        player.World.OnProjNew += shot => newShots[shot.CellIndex]++;
        Mana = player.World.Mana;
        BeginTick = Tick;
        TowerPrice = player.World.Tower.NextTowerSkillCost;
        BonusBefore = Array.ConvertAll(Cells, static unit => (Vocabulary.GetDamage(unit).Value, Vocabulary.GetSpeed(unit).Value));
        Before = Array.ConvertAll(Cells, static unit => (unit.IdCard, unit.IdCard == 0 ? 0 : unit.Star));
    }

    public void Step()
    {
        newShots.CopyTo(Shots, 0);
        Array.Clear(newShots);
        if (player.World.Mana > manaBefore)
            LastMana = player.World.Mana - manaBefore;
        manaBefore = player.World.Mana;
        foreach (var unit in Units)
        {
            FollowAttacks(unit, ref Attacks[unit.CellIndex]);
            FollowCurses(unit, ref cursed[unit.CellIndex]);
            foreach (var state in unit.GetStateEnumerable())
                Bursts += state.BuffValue == unit.ConstCard!.CriticalActionSubArg1 && state.ActiveTick > Tick - GameData.StepTick ? 1 : 0;
        }

        var rest = player.World.Tower.SkillActiveTick;
        RestCut += Math.Max(0, restBefore - rest);
        restBefore = rest;
        var newHits = Hits[hitsBefore..];
        var hurt = newHits.Select(static hit => hit.Monster).ToHashSet();
        HitNow = hurt.Count;
        if (HitNow > 1 && Array.FindAll(Monsters, mob => hurt.Contains(mob.SnMob)) is { Length: > 1 } there)
            Blast = Math.Max(Blast, there.Max(static mob => mob.Pos) - there.Min(static mob => mob.Pos));
        hitsBefore = Hits.Count;
        foreach (var mob in Monsters)
        {
            Blow = Math.Max(Blow, 100.0 * (healths.GetValueOrDefault(mob.SnMob) - mob.Hp) / mob.GetMaxHp());
            healths[mob.SnMob] = mob.Hp;
            foreach (var state in mob.GetStateEnumerable())
                if (state.ActiveTick > Tick - GameData.StepTick)
                    (StateTicks, LastFire) = (
                        state.ExpireTick - state.ActiveTick,
                        state.BuffType == BuffType.DebuffFire
                            ? (
                                state.BuffValue,
                                newHits.Where(hit => hit.Monster == mob.SnMob).Select(static hit => hit.Damage).DefaultIfEmpty().Max()
                            )
                            : LastFire
                    );
            var summary = mob.GetBuffSummary();
            for (var i = 0; i < summary.Count; i++)
                if (StateLocalData.FromBuffKey(summary.KeyAt(i)).BuffType is var state && states.Add((mob.SnMob, state)))
                    arrived.Add(state);
            states.RemoveWhere(known => known.Monster == mob.SnMob && !mob.HasBuffType(known.State));

            if (!watched.Add(mob.SnMob))
                continue;

            mob.OnAttacked += (who, shot, damage, critical, isKnockout) =>
            {
                Hits.Add(new DeedHit(who.SnMob, shot?.IdCard ?? 0, damage, critical, who.DebuffSlowValue / 100.0));
                Knockouts += isKnockout ? 1 : 0;
            };
            mob.OnDotDamaged += (who, damage, kind) => Burns.TryAdd(kind, damage / CountAtOnce(who, kind));
            mob.OnPush += (_, _, _, _, _, _) => Pushes++;
            mob.OnHealed += (_, heal, _) => Heals.Add(heal);
        }
    }

    /// <summary>Fires burn beside each other; of poisons only the strongest works.</summary>
    private static double CountAtOnce(MobData mob, BuffType kind) =>
        GameRuleHelper.IsOverlap(kind) ? mob.GetStateEnumerable().ToArray().Count(state => state.BuffType == kind) : 1;

    /// <param name="unit">The unit.</param>
    /// <param name="who">The unit that stood there cursed, by the time at which it came; 0 for none.</param>
    private void FollowCurses(UnitData unit, ref int who)
    {
        var isCursed = unit.GetStateEnumerable().ToArray().Any(static state => GameRuleHelper.IsDebuff(state.BuffType));
        if (!isCursed && who == unit.CreateTick)
            Washes++;
        who = isCursed ? unit.CreateTick : 0;
    }

    private void FollowAttacks(UnitData unit, ref (int First, int Last, int Between) attacks)
    {
        var count = unit.SnAttack - attackCounts[unit.CellIndex];
        attackCounts[unit.CellIndex] = unit.SnAttack;
        if (count > 0)
            attacks = attacks.First == 0 ? (Tick, Tick, 0) : (attacks.First, Tick, attacks.Between + count);
    }
}

/// <summary>Damage that a monster took.</summary>
/// <param name="Monster">Its serial.</param>
/// <param name="Card">Whose shot it was; 0 for damage without one.</param>
/// <param name="Damage">How much.</param>
/// <param name="IsCritical">Whether it was a critical hit.</param>
/// <param name="Slow">By how many percent the monster was slower.</param>
public readonly record struct DeedHit(int Monster, int Card, long Damage, bool IsCritical, double Slow);
