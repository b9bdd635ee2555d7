namespace Vorn.Tiel.HostRender.Entity;

using global::System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>Makes the views of towers, one template for each card.</summary>
public class TowerEntityFactory(TableFacade tableFacade, EntityRoot entityRoot) : HREntityFactory<TableCard>(tableFacade)
{
    /// <summary>None without a row or a template.</summary>
    public async Task<TowerEntity?> CreateTower(TowerData towerData, Transform transform)
    {
        if (Table.GetValue(towerData.IdTower, false) is not { } row)
        {
            HrLogger.e($"-76043|TableCard 검색 실패 (id : {towerData.IdTower}");
            return null;
        }

        var tower = GetCache(towerData.IdTower) as TowerEntity ?? await CreateInternal<TowerEntity>(row.rid_prefab, entityRoot.Transform);
        if (tower == null)
        {
            HrLogger.e($"-76044|타워 로딩 실패. 리소스 없음 ({row.rid_prefab})");
            return null;
        }

        (tower.Transform.Position, tower.Transform.Rotation) = (transform.Position, transform.Rotation);
        tower.Object.SetActive(true);
        return tower;
    }
}
