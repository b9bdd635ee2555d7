namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;
using global::System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Host.GameData;

/// <summary>Makes the views of units, one template for each card.</summary>
public class UnitEntityFactory(TableFacade tableFacade, EntityRoot entityRoot) : HREntityFactory<TableCard>(tableFacade)
{
    protected EntityRoot EntityRoot { get; } = entityRoot;

    public Task<UnitEntity?> CreateUnit(
        CellEntity cellEntity,
        int cardId,
        int star,
        UnitData unitData,
        Vector3 position,
        Quaternion rotation,
        FactionType faction
    ) => throw new NotImplementedException();

    /// <summary>Lets so many views of a card wait; answers how many projectiles they can have at one time.</summary>
    public Task<int> PreloadUnit(int cardId, int count) => throw new NotImplementedException();
}
