namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Threading.Tasks;
using R3;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Utility;

/// <summary>Shows what belongs to a player on the field: road, board, tower, items, mana.</summary>
public class WorldEntity : HRDataEntityBehaviour<WorldData>
{
    public BoardEntity BoardEntity => throw new NotImplementedException();

    public RoadEntity RoadEntity => throw new NotImplementedException();

    /// <summary>There from the completed connection on.</summary>
    public TowerEntity? TowerEntity => throw new NotImplementedException();

    public SyncValue<int> Mana { get; } = new(HostRenderConst.SyncValueTick);

    public SyncValue<int> SummonCost { get; } = new(HostRenderConst.SyncValueTick);

    /// <summary>The tower as the windows show its hit points; none while there is no tower.</summary>
    public ReadOnlyReactiveProperty<ITowerHPModel?> TowerHP => throw new NotImplementedException();

    protected override bool UseSyncValue => true;

    public void Setup(FactionType faction) => throw new NotImplementedException();

    /// <summary>Makes the tower.</summary>
    public Task OnConnectionComplete() => throw new NotImplementedException();

    public IUsable? GetUsable(int index) => throw new NotImplementedException();

    public bool HasEmptyUsableSlot() => throw new NotImplementedException();
}
