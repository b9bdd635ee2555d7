namespace Vorn.Tiel.Host.GameRule;

using System.Collections.Generic;
using Vorn.Tiel.Host.GameData;

/// <summary>The mobs of a road, and those of the partner's from the joint on. A negative joint leaves the roads apart.</summary>
public sealed class MobSelectorCoop(RoadData road, RoadData coopRoad, int joint) : MobSelector(road)
{
    public override void GetActiveMobs(List<MobData> list)
    {
        base.GetActiveMobs(list);
        if (joint < 0)
            return;

        foreach (var mob in coopRoad.GetMobDataEnumerable())
        {
            if (mob.Pos >= joint && mob.IsValidFireTarget())
                list.Add(mob);
        }
    }
}
