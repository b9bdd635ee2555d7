namespace Vorn.Tiel.Host.Lockstep;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Utils;

/// <summary>Which of the battle's mechanisms were seen at work, over many battles.</summary>
public sealed class Coverage
{
    /// <summary>
    /// Every value of these is something that battles do, but for 0, which means nothing. A copy that fades only has no reason of
    /// its own: it decays like others. No card lends its neighbours' shots the kind of slowness that a rune would strengthen.
    /// </summary>
    private static readonly (Type Kind, System.Enum[] Except)[] Kinds =
    [
        (typeof(TowerSkillType), []),
        (typeof(CardActionType), []),
        (typeof(CombineActionType), []),
        (typeof(SrcCombineActionType), []),
        (typeof(CardSkillType), []),
        (typeof(UsableType), []),
        (typeof(GrowUpType), []),
        (typeof(GrowUpGuaranteeActionType), []),
        (typeof(JobType), []),
        (typeof(ExpireActionType), []),
        (typeof(CriticalActionType), []),
        (typeof(ReflectionType), []),
        (typeof(ObstacleType), []),
        (typeof(UnitStateReason), [UnitStateReason.ReplaceGrowUpToDeath]),
        (typeof(KeikaMaskChangeIndexReason), []),
        (typeof(DamageAreaType), []),
        (typeof(ProjExtraActionBehaveType), []),
        (typeof(MobCreateType), []),
        (typeof(RuneBuffKey), [RuneBuffKey.rune_near_slow]),
    ];

    /// <summary>Fire that takes stars burns units, and what units shoot reaches only mobs. Bosses throw it.</summary>
    private const string WordWithoutCard = "buff_fire_star_down";

    private readonly Dictionary<object, int> counts = [];

    /// <param name="seen">Values of the kinds, bosses by id, and words of attributes.</param>
    public void Add(IReadOnlyDictionary<object, int> seen)
    {
        lock (counts)
        {
            foreach (var (mechanism, count) in seen)
                counts[mechanism] = counts.GetValueOrDefault(mechanism) + count;
        }
    }

    /// <summary>How often each mechanism was seen, 0 included, by kind.</summary>
    public IEnumerable<(string Kind, string Name, int Count)> List()
    {
        foreach (var (kind, except) in Kinds)
        {
            foreach (System.Enum value in System.Enum.GetValues(kind))
            {
                if (Convert.ToInt32(value) != 0 && !except.Contains(value) || value is MobCreateType.Rule or RuneBuffKey.rune_dmg_up)
                    yield return (kind.Name, value.ToString(), counts.GetValueOrDefault(value));
            }
        }

        foreach (var message in System.Enum.GetValues<HostMsgType>().Where(IsPlannedEvent))
            yield return ("planned events", message.ToString(), counts.GetValueOrDefault(message));
        foreach (var mob in Tables.Mob.Where(mob => ConstLookup.Mob(GameMode.pvp_random, mob.id_mob, 1, 1).Boss != null))
            yield return ("bosses", $"{mob.id_mob}", counts.GetValueOrDefault(mob.id_mob));
        foreach (var word in AttributeWords.Known.Where(word => word != WordWithoutCard))
            yield return ("words of attributes", word, counts.GetValueOrDefault(word));
    }

    private static bool IsPlannedEvent(HostMsgType type) =>
        type.ToString().StartsWith("Schedule", StringComparison.Ordinal)
        && type is not (HostMsgType.ScheduleDiffData or HostMsgType.ScheduleSyncData);
}
