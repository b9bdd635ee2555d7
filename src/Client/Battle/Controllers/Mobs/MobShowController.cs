namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Gives weight to how a mob arrives and how it falls.</summary>
public sealed class MobShowController : HRController
{
    private VFXPlayer? vfxPlayer;

    /// <summary>Empty for those who just come along.</summary>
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
