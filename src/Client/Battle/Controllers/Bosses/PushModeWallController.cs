namespace Vorn.Tiel.HostRender.Controller;

using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Lets a wall shake when it loses hit points.</summary>
public sealed class PushModeWallController : HRController
{
    private Animator? animator;
    private int lastHp;

    public override void OnAwake()
    {
        base.OnAwake();
        animator = Object.GetComponentInChildren<Animator>(true);
    }

    public override void Begin()
    {
        base.Begin();
        lastHp = 0;
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        var hp = (entity as ObstacleEntity)?.Hp ?? 0;
        if (hp < lastHp)
            animator?.SetTrigger(AnimTrigger.Hit);
        lastHp = hp;
    }
}
