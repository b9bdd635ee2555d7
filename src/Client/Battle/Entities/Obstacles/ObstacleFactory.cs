namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;
using global::System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Utility;

/// <summary>Makes obstacles and puts them on their road, facing the mobs that come.</summary>
public class ObstacleFactory(TableFacade tableFacade, IWorldObserver worldObserver, EntityRoot entityRoot)
    : HREntityFactory<TableObstacle>(tableFacade)
{
    public async Task<ObstacleEntity?> CreateObstacle(ObstacleLocalData localData, FactionType faction)
    {
        var id = localData.ConstObstacle.IdObstacle;
        if (id == 0)
            return null;

        if (Table.GetValue(id, false) is not { } row)
        {
            HrLogger.e($"-76366|TableObstacle 검색 실패 (Id:{id})");
            return null;
        }

        // walls reach across the road from its edge; others lie somewhere on it
        var lane = localData.ConstObstacle.ObstacleType == ObstacleType.Wall ? 0 : 0.4f + Random.Shared.NextSingle() * 0.5f;
        var road = worldObserver.GetRoadViewData(faction);
        if (road is null || !road.GetWorldPosition(localData.Pos, lane, out var place, out var forward))
        {
            HrLogger.e($"-76367|RoadViewData 검색 실패 (Id:{id}, Pos:{localData.Pos})");
            return null;
        }

        if (GetCache(id) is not ObstacleEntity obstacle)
        {
            obstacle = (
                await CreateInternal<ObstacleEntity>(row.rid_prefab, entityRoot.ObstacleRoot.Transform, place, Quaternion.Identity)
            )!;
            if (obstacle == null)
                return null;
        }

        obstacle.Transform.Position = place;
        obstacle.Transform.LookAlong(-forward);
        obstacle.Object.SetActive(true);
        obstacle.Connect(localData);
        return obstacle;
    }
}
