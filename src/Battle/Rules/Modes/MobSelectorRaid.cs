namespace Vorn.Tiel.Host.GameRule;

using System.Collections.Generic;
using Vorn.Tiel.Host.GameData;

/// <summary>The mobs of a road, and those of the partner's up to the joint.</summary>
public sealed class MobSelectorRaid(RoadData road, RoadData raidRoad, int joint) : MobSelector(road)
{
    public override void GetActiveMobs(List<MobData> list)
    {
        base.GetActiveMobs(list);
        foreach (var mob in raidRoad.GetMobDataEnumerable())
        {
            if (mob.Pos <= joint && mob.IsValidFireTarget())
                list.Add(mob);
        }
    }
}
