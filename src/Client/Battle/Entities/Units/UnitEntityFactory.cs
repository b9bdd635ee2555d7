namespace Vorn.Tiel.HostRender.Entity;

using global::System.Numerics;
using global::System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Utility;

/// <summary>Makes the views of units, one template for each card.</summary>
public class UnitEntityFactory(TableFacade tableFacade, EntityRoot entityRoot) : HREntityFactory<TableCard>(tableFacade)
{
    /// <summary>None without a row or a template. The unit is switched off until it has something to show.</summary>
    public async Task<UnitEntity?> CreateUnit(
        CellEntity cellEntity,
        int cardId,
        int star,
        UnitData unitData,
        Vector3 position,
        Quaternion rotation,
        FactionType faction
    )
    {
        if (Table.GetValue(cardId, false) is not { } row)
        {
            HrLogger.e($"-76045|TableCard 검색 실패 (id : {cardId}");
            return null;
        }

        if (GetCache(cardId) is UnitEntity unit)
        {
            (unit.Transform.Position, unit.Transform.Rotation) = (position, rotation);
        }
        else
        {
            unit = (await CreateInternal<UnitEntity>(row.rid_prefab, entityRoot.Transform, position, rotation))!;
            if (unit == null)
            {
                HrLogger.e($"-76046|유닛 로딩 실패. 리소스 없음 ({row.rid_prefab})");
                return null;
            }

            unit.Object.SetActive(false);
        }

        unit.Transform.LocalScale = Vector3.One;
        unit.Setup(cellEntity, cardId, star, faction);
        unit.Connect(unitData);
        return unit;
    }

    /// <summary>Lets so many views of a card wait; answers how many projectiles they can have at one time.</summary>
    public async Task<int> PreloadUnit(int cardId, int count)
    {
        if (Table.GetValue(cardId, false) is not { } row)
        {
            HrLogger.e($"-76047|TableCard 검색 실패 (id : {cardId}");
            return 0;
        }

        var concurrentProjCount = 0;
        for (; count > 0; count--)
        {
            if (await CreateInternal<UnitEntity>(row.rid_prefab, entityRoot.Transform) is not { } unit)
            {
                HrLogger.e($"-76048|유닛 로딩 실패. 리소스 없음 ({row.rid_prefab})");
                return 0;
            }

            unit.Object.SetActive(false);
            SetCache(cardId, unit);
            concurrentProjCount = unit.ConcurrentProjCount;
        }

        return concurrentProjCount;
    }
}
