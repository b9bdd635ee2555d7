namespace Vorn.Tiel.HostRender.View;

using Vorn.Tiel.Effects;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Makes what lies on roads: mines, walls, ground that one had better not cross.</summary>
internal static class ObstacleTemplate
{
    private const int Embers = 7;
    private const int PushWall = 1006;

    /// <summary>So much of a road, to either side, one puff covers.</summary>
    private const int PuffRadius = 60000;

    /// <summary>The ends last as long as their effects.</summary>
    private const float EndSeconds = 0.3f;

    public static SceneObject Build(int id)
    {
        var made = new SceneObject($"obstacle {id}");
        var kind = id switch
        {
            1 or 2 or 3 => ObstacleGraphic.EKind.Mine,
            5 or PushWall => ObstacleGraphic.EKind.Wall,
            _ => ObstacleGraphic.EKind.Ground,
        };
        made.AddComponent(
            new ObstacleEntity
            {
                Install = new() { AnimTrigger = AnimTrigger.Spawn, VFXId = "Obstacle_Install" },
                Trigger = kind switch
                {
                    ObstacleGraphic.EKind.Mine => new() { VFXId = "Obstacle_Explosion" },
                    ObstacleGraphic.EKind.Wall => new() { AnimTrigger = AnimTrigger.Hit },
                    _ => new(),
                },
                Expire = new()
                {
                    AnimTrigger = AnimTrigger.Die,
                    VFXId = "Obstacle_End",
                    NotTriggered = kind == ObstacleGraphic.EKind.Mine,
                },
                DelayOnEnd = EndSeconds,
            }
        );
        if (id == PushWall)
        {
            made.AddComponent<ObstacleHpController>();
            made.AddComponent<PushModeWallController>();
        }

        if (kind == ObstacleGraphic.EKind.Ground)
            made.AddComponent(
                new PoisonAreaController { VFXId = id == Embers ? "Ground_Embers" : "Ground_Mist", PoisonRadius = PuffRadius }
            );
        made.AddComponent(
            new ObstacleGraphic
            {
                Kind = kind,
                Size = id == 3 ? 0.62f : 0.46f,
                Ground = id == Embers ? ObstacleGraphic.Glow : ObstacleGraphic.Frost,
            }
        );
        made.AddComponent(new Animator { Motion = "obstacle" });
        made.AddComponent<VFXPlayer>();
        return made;
    }
}
