namespace Vorn.Tiel.HostRender.View;

using global::System.Collections.Generic;
using global::System.Threading.Tasks;
using Vorn.Tiel.Effects;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Lets projectiles fly without a battle.</summary>
public sealed class ProjectileTester : Component, IFrameStep
{
    private readonly List<ProjectileEntity> projectiles = [];

    /// <summary>From where they fly, and the keys of their templates.</summary>
    public List<(SceneObject Node, string Projectile)> LauncherList { get; } = [];

    public SceneObject Target { get; set; } = null!;

    /// <summary>Of a flight, in seconds.</summary>
    public float Duration { get; set; } = 0.8f;

    /// <summary>Degrees by which the arc leans to the side.</summary>
    public float Roll { get; set; }

    /// <summary>Seconds from one time to the next; 0 for once.</summary>
    public float Interval { get; set; }

    /// <summary>Seconds until it fires by itself; 0 when it doesn't.</summary>
    public float AutoFireTime { get; set; }

    /// <summary>Those that fly or hit.</summary>
    public int Flying => projectiles.Count;

    public void Fire() => FireRoll(1);

    /// <summary>So many from each launcher, which lean evenly from one side to the other.</summary>
    public void FireRoll(int count)
    {
        count = count == 0 ? 1 : count;
        var step = count > 1 ? -Roll / (count - 1) * 2 : 0;
        foreach (var (node, projectile) in LauncherList)
            for (var i = 0; i < count; i++)
                _ = FireInternal(node, projectile, Roll + step * i);
        AutoFireTime = Interval;
    }

    void IFrameStep.OnFrame()
    {
        if (AutoFireTime > 0 && (AutoFireTime -= Stage.Time.Delta) <= 0)
            Fire();
        for (var i = projectiles.Count - 1; i >= 0; i--)
        {
            var projectile = projectiles[i];
            projectile.DoUpdate(Stage.Time.Delta);
            if (projectile.State == ProjectileEntity.ProjState.Reached)
                projectile.Finish();
            projectile.SettleHit();
            if (projectile.State != ProjectileEntity.ProjState.Finished)
                continue;

            projectiles.RemoveAt(i);
            projectile.End();
            projectile.Object.Destroy();
        }
    }

    private async Task FireInternal(SceneObject launcher, string key, float roll)
    {
        if (await Stage.Assets.LoadAsync<Template>(key) is not { } template || !Object.IsAlive())
            return;

        var projectile = template.Instantiate<ProjectileEntity>(Transform);
        projectile.Setup(FactionType.Ally, 0);
        projectile.VisualBinder?.SetColorSet(launcher.GetComponentInChildren<VisualData>()?.ColorSet);
        projectile.Shoot(launcher.Transform.Position, Target.Transform.Position, Duration, Target, Target, roll);
        projectiles.Add(projectile);
    }
}
