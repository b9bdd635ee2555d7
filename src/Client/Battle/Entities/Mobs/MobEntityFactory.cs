namespace Vorn.Tiel.HostRender.Entity;

using global::System.Numerics;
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
        if (Table.GetValue(mobData.IdMob, false) is not { } row)
        {
            HrLogger.e($"-76034|TableMob 검색 실패 (id :{mobData.IdMob})");
            return null;
        }

        if (GetCache(mobData.IdMob) is not MobEntity mob)
        {
            mob = (await CreateInternal<MobEntity>(row.rid_prefab, entityRoot.Transform))!;
            if (mob == null)
            {
                HrLogger.e($"-76035|Mob Prefab 로딩 실패 (rid_prefab:{row.rid_prefab})");
                return null;
            }

            mob.Object.SetActive(false);
        }

        mob.Transform.Position = transform?.Position ?? Vector3.Zero;
        mob.Transform.Rotation = transform?.Rotation ?? Quaternion.Identity;
        mob.Transform.LocalScale = Vector3.One;
        mob.Setup(mobData.SnMob, mobData.IdMob, mobData.ConstMob.Hp, faction);
        mob.SetBodyScale(mobData.ScaleBp >= 1 ? 1 + mobData.ScaleBp / WholeBp : 1);
        mob.Connect(mobData);
        mobSystem.Add(mob);
        return mob;
    }

    /// <summary>Lets so many views of a kind wait, unless they do already.</summary>
    public async Task PreloadMob(int mobId, int count)
    {
        if (GetCacheCount(mobId) >= count || Table.GetValue(mobId, false) is not { } row)
            return;

        for (; count > 0; count--)
        {
            if (await CreateInternal<MobEntity>(row.rid_prefab, entityRoot.Transform) is not { } mob)
            {
                HrLogger.d($"-99999|failed to load mob ({row.rid_prefab})");
                return;
            }

            mob.Object.SetActive(false);
            SetCache(mobId, mob);
        }
    }

    protected override void OnEntityEnd(IHREntityBehaviour entity)
    {
        base.OnEntityEnd(entity);
        mobSystem.Remove((MobEntity)entity);
    }
}
