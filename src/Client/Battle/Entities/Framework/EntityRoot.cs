namespace Vorn.Tiel.HostRender.Entity;

using Vorn.Tiel.Platform;

/// <summary>Where the objects of a battle's entities are made.</summary>
public sealed class EntityRoot : Component
{
    /// <summary>Every projectile, alive or idle, lies directly under it, and nothing else does: they are counted there.</summary>
    public SceneObject ProjectileRoot { get; set; } = null!;

    public SceneObject ObstacleRoot => Object;

    protected override void OnWake()
    {
        ProjectileRoot = new SceneObject("ProjectileRoot");
        ProjectileRoot.Transform.SetParent(Transform, false);
    }
}
