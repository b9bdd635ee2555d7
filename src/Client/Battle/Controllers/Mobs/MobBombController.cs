namespace Vorn.Tiel.HostRender.Controller;

using global::System.Numerics;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Shows that a mob carries a bomb, and how it goes off.</summary>
public sealed class MobBombController : HRController, IBombExplosionObserver
{
    private const string MarkVFXId = "Bomb_Attached";

    private VFXPlayer? vfxPlayer;
    private bool bombAttached;

    public string HitVfxId { get; init; } = "";

    public override void OnAwake()
    {
        base.OnAwake();
        vfxPlayer = Object.GetComponent<VFXPlayer>();
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        bool isAttached = entity is IBuffChecker { IsValid: true } mob && mob.CheckBuff(BuffType.DebuffBomb);
        if (isAttached == bombAttached || vfxPlayer is not { available: true })
            return;

        bombAttached = isAttached;
        if (isAttached)
            vfxPlayer.Play(MarkVFXId);
        else
            vfxPlayer.Stop(MarkVFXId);
    }

    public override void End()
    {
        base.End();
        bombAttached = false;
    }

    public void OnBombExplosion(Vector3 position, int damage, int radius)
    {
        if (HitVfxId.Length > 0)
            vfxPlayer?.Play(
                HitVfxId,
                new VFXPlayerParameter { Param = VFXPlayerParam.Position | VFXPlayerParam.FireForget, Position = position }
            );
    }
}
