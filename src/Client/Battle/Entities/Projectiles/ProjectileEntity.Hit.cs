namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using Vorn.Tiel.Effects;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <content>The hit: effects on the target and at the place, then it is gone.</content>
public partial class ProjectileEntity
{
    public const string ExplosionVFXId = "Exp";

    private double finishAt;

    /// <summary>What is seen of it as it flies.</summary>
    public List<SceneObject> Bodies { get; init; } = [];

    /// <summary>Seconds from the hit until another one may use it.</summary>
    public float DestroyTime { get; init; } = 0.2f;

    /// <summary>Whether what it tears open lies on the ground.</summary>
    public bool VFXHitOnGround { get; init; }

    /// <summary>Whether the hit shows from where it came.</summary>
    public bool VFXHitSyncDirection { get; init; } = true;

    public virtual void Finish()
    {
        State = ProjState.FinishSequence;
        finishAt = Stage.Time.Now + DestroyTime;
        var hit = new VFXPlayerParameter
        {
            Param = VFXPlayerParam.ColorSet | (VFXHitSyncDirection ? VFXPlayerParam.Direction : VFXPlayerParam.None),
            HasColorSet = VisualBinder,
            Direction = HrUtility.IgnoreHeight(Transform.Forward),
        };
        vfxPlayer?.Play(HostRenderConst.HitVFXId, target.IsAlive() ? target.GetComponentInChildren<VFXPlayer>() : null, hit);
        var explosion =
            VFXPlayerParam.FireForget | VFXPlayerParam.ColorSet | (VFXHitOnGround ? VFXPlayerParam.Ground : VFXPlayerParam.None);
        vfxPlayer?.Play(ExplosionVFXId, new VFXPlayerParameter { Param = explosion, HasColorSet = VisualBinder });
        SetBodiesShown(false);
    }

    /// <summary>Once the effects of the hit had their time.</summary>
    public void SettleHit()
    {
        if (State == ProjState.FinishSequence && Stage.Time.Now >= finishAt)
            State = ProjState.Finished;
    }

    private void SetBodiesShown(bool isShown)
    {
        foreach (var body in Bodies)
            body.SetActive(isShown);
    }
}
