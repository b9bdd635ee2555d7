namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Lets the ground shake when a boss lands, and again when he falls.</summary>
public sealed class BossShowController : HRController
{
    private VFXPlayer? vfxPlayer;

    public string ArrivalVFXId { get; init; } = "";

    public string FallVFXId { get; init; } = "";

    public override void OnAwake()
    {
        base.OnAwake();
        vfxPlayer = Object.GetComponent<VFXPlayer>();
        GetEntity<MobEntity>()!
            .State.Where(static state => (MobState)state == MobState.Died)
            .Subscribe(_ => vfxPlayer?.Play(FallVFXId, VFXPlayerParameter.FireForget))
            .DisposeOnDestroy(this);
    }

    public override void Begin()
    {
        base.Begin();
        vfxPlayer?.Play(ArrivalVFXId, VFXPlayerParameter.FireForget);
    }
}
