namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;

/// <summary>
/// Makes the objects of one kind of entity from the rows of a table, and keeps those that have ended: the next entity of the
/// same row takes the one that has waited longest.
/// </summary>
public abstract class HREntityFactory<TTableType>(TableFacade tableFacade) : AssetFactoryBase
    where TTableType : class, ITable
{
    private readonly Dictionary<int, Queue<IHREntityBehaviour>> caches = [];

    protected TTableType Table { get; } = tableFacade.GetTableMap().GetTable<TTableType>();

    public int GetCacheCount(int id) => caches.TryGetValue(id, out var queue) ? queue.Count : 0;

    /// <summary>An entity that waits, or none. It is still switched off.</summary>
    public virtual IHREntityBehaviour? GetCache(int id) =>
        caches.TryGetValue(id, out var queue) && queue.TryDequeue(out var entity) ? entity : null;

    /// <summary>Lets an entity wait. One that waits already is left where it is.</summary>
    public void SetCache(int id, IHREntityBehaviour entity)
    {
        if (!caches.TryGetValue(id, out var queue))
            caches.Add(id, queue = []);
        if (!queue.Contains(entity))
            queue.Enqueue(entity);
    }

    protected override void OnInstantiate(SceneObject made)
    {
        base.OnInstantiate(made);
        if (made.GetComponent<IHREntityBehaviour>() is { } entity)
            entity.OnEndEvent.Subscribe(e => OnEntityEnd(e.Id, e.Behaviour)).DisposeOnDestroy(entity);
    }

    /// <summary>Before an entity that has ended goes to wait.</summary>
    protected virtual void OnEntityEnd(IHREntityBehaviour entity) { }

    protected override void OnDisposed()
    {
        base.OnDisposed();
        caches.Clear();
    }

    private void OnEntityEnd(int id, IHREntityBehaviour entity)
    {
        OnEntityEnd(entity);
        entity.Object.SetActive(false);
        if (!IsDisposed)
            SetCache(id, entity);
    }
}
