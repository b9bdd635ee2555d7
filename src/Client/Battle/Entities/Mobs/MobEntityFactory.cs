namespace Vorn.Tiel.HostRender.Entity;

using global::System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>Makes the views of mobs, one template for each kind.</summary>
public class MobEntityFactory(TableFacade tableFacade, MobSystem mobSystem, EntityRoot entityRoot) : HREntityFactory<TableMob>(tableFacade)
{
    private const float WholeBp = 10000;

    /// <param name="transform">Where it appears; none when something else will place it.</param>
    public async Task<MobEntity?> CreateMob(MobData mobData, Transform? transform, FactionType faction)
    {
        if (GetCache(mobData.IdMob) is not MobEntity mob)
        {
            var row = Table.GetValue(mobData.IdMob, false);
            mob = (row == null ? null : await CreateInternal<MobEntity>(row.rid_prefab, entityRoot.Transform))!;
            if (mob == null)
            {
                HrLogger.e($"-76055|failed to create mob (mob sn : {mobData.SnMob} mob id : {mobData.IdMob})");
                return null;
            }

            mob.Object.SetActive(false);
        }

        if (transform != null)
            mob.Transform.Position = transform.Position;
        mob.Setup(mobData.SnMob, mobData.IdMob, mobData.GetMaxHp(), faction);
        mob.SetBodyScale(mobData.ScaleBp > 0 ? mobData.ScaleBp / WholeBp : 1);
        mob.Connect(mobData);
        mobSystem.Add(mob);
        return mob;
    }

    /// <summary>Lets so many views of a kind wait.</summary>
    public async Task PreloadMob(int mobId, int count)
    {
        if (Table.GetValue(mobId, false) is not { } row)
            return;

        for (; count > 0; count--)
        {
            if (await CreateInternal<MobEntity>(row.rid_prefab, entityRoot.Transform) is not { } mob)
                return;

            mob.Object.SetActive(false);
            SetCache(mobId, mob);
        }
    }
}
