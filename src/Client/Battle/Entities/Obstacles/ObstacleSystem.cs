namespace Vorn.Tiel.HostRender.System;

using global::System;
using Vorn.Tiel.Host.GameData;

/// <summary>Shows walls, mines and poisoned ground on both roads.</summary>
public class ObstacleSystem : IHRSystem, IDisposable
{
    /// <param name="restore">Whether it was just placed; otherwise it stood there already.</param>
    public void Create(int sn, ObstacleLocalData localData, FactionType faction, bool restore) => throw new NotImplementedException();

    /// <summary>A mob has stepped on it.</summary>
    public void OnTrigger(int sn, FactionType faction) => throw new NotImplementedException();

    public void Expired(int sn, FactionType faction) => throw new NotImplementedException();

    public void OnTick(int tick) => throw new NotImplementedException();

    public void OnDisconnect() => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();
}
