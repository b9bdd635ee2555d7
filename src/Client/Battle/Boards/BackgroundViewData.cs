namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>What lies behind the two boards.</summary>
public class BackgroundViewData : Component
{
    /// <summary>Puts a player's skin on that side.</summary>
    public Task ChangeSkin(FactionType faction, int skinId) => throw new NotImplementedException();

    public void CombineDarken(FactionType faction, bool darken) => throw new NotImplementedException();
}
