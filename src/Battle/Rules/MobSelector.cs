namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using Vorn.Tiel.Host.GameData;

/// <summary>
/// Finds the mobs of a road that are to be hit. All units that aim in one tick share its lists, so a mob that dies meanwhile
/// is still listed: callers look again where that matters.
/// </summary>
public class MobSelector(RoadData road)
{
    private readonly MobList active = new(null);
    private readonly MobList byPos = new(ComparePos);
    private readonly MobList byHp = new(CompareHp);
    private readonly MobList byHpReverse = new(CompareHpReverse);

    public RoadData Road { get; } = road;

    public List<MobData> GetActiveMobs() => GetMobs(active);

    /// <summary>The nearest to the tower last.</summary>
    public List<MobData> GetPosSortedMobs() => GetMobs(byPos);

    public List<MobData> GetHpSortedMobs() => GetMobs(byHp);

    public List<MobData> GetReverseHpSortedMobs() => GetMobs(byHpReverse);

    /// <summary>Which mobs count. Modes with joined roads add those of the partner.</summary>
    public virtual void GetActiveMobs(List<MobData> list)
    {
        list.Clear();
        foreach (var mob in Road.GetMobDataEnumerable())
        {
            if (mob.IsValidFireTarget())
                list.Add(mob);
        }
    }

    /// <summary>The mob nearest to the tower, as a serial; 0 for none.</summary>
    public int FindFirstMob(int minPos, int maxPos) => FindLast(GetPosSortedMobs(), minPos, maxPos);

    public int FindMaxHpMob(int minPos, int maxPos) => FindLast(GetHpSortedMobs(), minPos, maxPos);

    public int FindMinHpMob(int minPos, int maxPos) => FindLast(GetReverseHpSortedMobs(), minPos, maxPos);

    /// <summary>The first mob that neither has a buff nor has it coming; failing that, the first.</summary>
    public int FindFirstMobExcludeBuff(int buffKey, int minPos, int maxPos)
    {
        var mobs = GetPosSortedMobs();
        for (var i = mobs.Count - 1; i >= 0; i--)
        {
            var mob = mobs[i];
            if (
                mob.Pos >= minPos
                && mob.Pos < maxPos
                && mob.IsValidAimTarget()
                && !mob.HasBuffState(buffKey)
                && !mob.HasPreBuffState(buffKey)
            )
                return mob.SnMob;
        }

        return FindFirstMob(minPos, maxPos);
    }

    public int FindRandomMob()
    {
        var mobs = GetActiveMobs();
        if (mobs.Count == 0)
            return 0;

        var valid = 0;
        foreach (var mob in mobs)
            valid += mob.IsValidAimTarget() ? 1 : 0;
        if (valid == 0)
            return mobs[Road.Random.Next(mobs.Count)].SnMob;

        var chosen = Road.Random.Next(valid);
        foreach (var mob in mobs)
        {
            if (mob.IsValidAimTarget() && chosen-- == 0)
                return mob.SnMob;
        }

        return 0;
    }

    public int FindRandomPos(int min, int max) => min < max ? Road.Random.Next(min, max) : 0;

    /// <summary>The mobs from one position up to below another. They may be hit and moved while the caller goes through them.</summary>
    public ReadOnlySpan<MobData> FindRange(int beginPos, int endPos)
    {
        var mobs = GetPosSortedMobs();
        var begin = LowerBoundPos(mobs, beginPos);
        if (begin < 0)
            return [];

        var end = begin;
        while (end < mobs.Count && mobs[end].Pos < endPos)
            end++;
        return CollectionsMarshal.AsSpan(mobs)[begin..end];
    }

    /// <summary>The first mob at or beyond a position; -1 for none.</summary>
    public static int LowerBoundPos(List<MobData> sortedMobs, int pos)
    {
        var low = 0;
        var high = sortedMobs.Count - 1;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (sortedMobs[middle].Pos < pos)
                low = middle + 1;
            else
                high = middle;
        }

        return low == high && sortedMobs[low].Pos >= pos ? low : -1;
    }

    /// <summary>Fills in a target and the mobs behind it, nearest to the tower first, <paramref name="count"/> at most.</summary>
    public void FindTargetMobsBehind(int mobSn, int mobPos, int count, List<int> snMobs)
    {
        snMobs.Clear();
        snMobs.Add(mobSn);
        var mobs = GetPosSortedMobs();
        for (var i = mobs.Count - 1; i >= 0 && snMobs.Count < count; i--)
        {
            if (mobs[i].SnMob != mobSn && mobs[i].Pos <= mobPos && mobs[i].IsValidFireTarget())
                snMobs.Add(mobs[i].SnMob);
        }
    }

    /// <summary>The last worthy target in range. The very first mob is taken even if others have it as good as dead.</summary>
    private static int FindLast(List<MobData> mobs, int minPos, int maxPos)
    {
        for (var i = mobs.Count - 1; i >= 0; i--)
        {
            if (mobs[i].Pos >= minPos && mobs[i].Pos < maxPos && mobs[i].IsValidAimTarget())
                return mobs[i].SnMob;
        }

        return mobs.Count > 0 && mobs[0].Pos >= minPos && mobs[0].Pos < maxPos ? mobs[0].SnMob : 0;
    }

    private static int ComparePos(MobData a, MobData b) => a.Pos != b.Pos ? a.Pos.CompareTo(b.Pos) : b.SnMob.CompareTo(a.SnMob);

    private static int CompareHp(MobData a, MobData b) => a.Hp != b.Hp ? a.Hp.CompareTo(b.Hp) : b.SnMob.CompareTo(a.SnMob);

    private static int CompareHpReverse(MobData a, MobData b) => a.Hp != b.Hp ? b.Hp.CompareTo(a.Hp) : b.SnMob.CompareTo(a.SnMob);

    private List<MobData> GetMobs(MobList list)
    {
        var tick = Road.SharedData.Tick;
        if (list.Tick == tick)
            return list.Mobs;

        list.Tick = tick;
        if (list.Order == null)
        {
            GetActiveMobs(list.Mobs);
        }
        else
        {
            var mobs = GetActiveMobs();
            list.Mobs.Clear();
            list.Mobs.AddRange(mobs);
            list.Mobs.Sort(list.Order);
        }

        return list.Mobs;
    }

    private sealed class MobList(Comparison<MobData>? order)
    {
        public readonly List<MobData> Mobs = [];
        public readonly Comparison<MobData>? Order = order;
        public int Tick = -1;
    }
}
