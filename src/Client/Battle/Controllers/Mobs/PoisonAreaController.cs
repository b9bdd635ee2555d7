namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using Vorn.Tiel.Effects;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Lays an effect along the stretch of road that an obstacle covers.</summary>
public sealed class PoisonAreaController : HRController
{
    private VFXPlayer? vfxPlayer;

    [Inject]
    private IWorldObserver worldObserver = null!;

    public string VFXId { get; init; } = "";

    /// <summary>What one effect covers to either side, in units of the road's length.</summary>
    public int PoisonRadius { get; init; }

    public override void OnAwake()
    {
        base.OnAwake();
        vfxPlayer = Object.GetComponent<VFXPlayer>();
    }

    public override void Begin()
    {
        base.Begin();
        var obstacle = GetEntity<ObstacleEntity>()!;
        var from = obstacle.RoadPos - obstacle.SearchDistance;
        var to = obstacle.RoadPos + obstacle.SearchDistance;
        var count = (int)Math.Ceiling((to - from) / (2f * PoisonRadius));
        if (count <= 1)
        {
            Play(obstacle.RoadPos, obstacle.Faction);
            return;
        }

        var first = Math.Max(from + PoisonRadius, 0);
        var step = (to - PoisonRadius - first) / (float)count;
        for (var i = 0; i < count; i++)
            Play((int)(first + step * i), obstacle.Faction);
    }

    public override void End()
    {
        base.End();
        vfxPlayer?.Stop(VFXId);
    }

    private void Play(int distance, FactionType faction)
    {
        if (worldObserver.GetPositionFromRoad(distance, RoadViewData.CentreLane, faction, out var place))
            vfxPlayer?.Play(VFXId, new VFXPlayerParameter { Param = VFXPlayerParam.Position, Position = place });
    }
}
