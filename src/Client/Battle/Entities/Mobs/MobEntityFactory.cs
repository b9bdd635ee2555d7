namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>Makes the views of mobs, one template for each kind.</summary>
public class MobEntityFactory(TableFacade tableFacade, MobSystem mobSystem, EntityRoot entityRoot) : HREntityFactory<TableMob>(tableFacade)
{
    protected MobSystem MobSystem { get; } = mobSystem;

    protected EntityRoot EntityRoot { get; } = entityRoot;

    /// <param name="transform">Where it appears; none when something else will place it.</param>
    public Task<MobEntity?> CreateMob(MobData mobData, Transform? transform, FactionType faction) => throw new NotImplementedException();

    /// <summary>Lets so many views of a kind wait.</summary>
    public Task PreloadMob(int mobId, int count) => throw new NotImplementedException();
}
