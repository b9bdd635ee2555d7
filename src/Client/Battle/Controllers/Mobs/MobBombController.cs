namespace Vorn.Tiel.HostRender.Controller;

using global::System.Numerics;
using Vorn.Tiel.Effects;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Shows how a bomb that a mob carries goes off.</summary>
public sealed class MobBombController : HRController, IBombExplosionObserver
{
    private VFXPlayer? vfxPlayer;

    public string HitVfxId { get; init; } = "";

    public override void OnAwake()
    {
        base.OnAwake();
        vfxPlayer = Object.GetComponent<VFXPlayer>();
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
