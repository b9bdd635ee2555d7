namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using Vorn.Tiel.HostRender.Utility;

/// <summary>Steps the predicted values of an entity.</summary>
public sealed class HRSyncValueController(IHREntity entity) : HRControllerBase(entity)
{
    private readonly List<ISyncValue> syncValues = [];

    public void AddSyncValue(ISyncValue value) => syncValues.Add(value);

    public override void Begin() { }

    public override void End() { }

    public override void OnTick(int tick, IHREntity entity)
    {
        for (var i = 0; i < syncValues.Count; i++)
            syncValues[i].OnTick(tick);
    }
}
