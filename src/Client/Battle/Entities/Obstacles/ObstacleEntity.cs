namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using Vorn.Tiel.Effects;
using Vorn.Tiel.FX;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Platform;

/// <summary>Shows something that lies on a road. It is set up, may go off any number of times, and ends.</summary>
public class ObstacleEntity : HRDataEntityBehaviour<ObstacleLocalData>
{
    private Animator? animator;
    private SoundSFX? soundSfx;
    private VFXPlayer? vfxPlayer;
    private bool triggered;

    public VFXInfo Install { get; init; } = new();

    public VFXInfo Trigger { get; init; } = new();

    public VFXInfo Expire { get; init; } = new();

    /// <summary>Seconds for which its end is seen.</summary>
    public float DelayOnEnd { get; init; }

    /// <summary>Whether another one on the same spot stands for it.</summary>
    public bool IsHidden { get; set; }

    public bool IsMine => Data?.ConstObstacle.ObstacleType == ObstacleType.Mine;

    public int RoadPos => Data?.Pos ?? 0;

    /// <summary>How far it reaches to both sides, in units of the road's length.</summary>
    public int SearchDistance => Data?.ConstObstacle.SearchDistance ?? 0;

    public int Hp => Data?.Hp ?? 0;

    /// <summary>What it began with; whoever comes back to the battle may find it damaged.</summary>
    public int MaxHp => Math.Max(Hp, Data?.ConstObstacle.Hp ?? 0);

    public void Setup(FactionType factionType, int id, bool restore)
    {
        Setup(factionType, id);
        Play(Install);
    }

    public void OnTrigger()
    {
        triggered = true;
        Play(Trigger);
    }

    public void Expired() => Play(Expire);

    protected override void OnAwake()
    {
        base.OnAwake();
        animator = Object.GetComponentInChildren<Animator>(true);
        soundSfx = Object.GetComponentInChildren<SoundSFX>(true);
        vfxPlayer = Object.GetComponentInChildren<VFXPlayer>(true);
    }

    protected override void OnBegin()
    {
        base.OnBegin();
        if (soundSfx is { AutoPlay: false })
            soundSfx.Play(ExtraInfo);
    }

    protected override void OnEnd()
    {
        base.OnEnd();
        Install.Node?.SetActive(false);
        Trigger.Node?.SetActive(false);
        Expire.Node?.SetActive(false);
        triggered = false;
    }

    private void Play(VFXInfo stage)
    {
        stage.Node?.SetActive(true);
        if (stage.VFXId.Length > 0 && !(stage.NotTriggered && triggered))
            vfxPlayer?.Play(stage.VFXId);
        if (stage.AnimTrigger != 0)
            animator?.SetTrigger(stage.AnimTrigger);
    }

    /// <summary>What one of its stages shows.</summary>
    public sealed record VFXInfo
    {
        /// <summary>Seen from this stage on.</summary>
        public SceneObject? Node { get; init; }

        public string VFXId { get; init; } = "";

        /// <summary>Whether the effect is only for an obstacle that never went off.</summary>
        public bool NotTriggered { get; init; }

        /// <summary>0 for none.</summary>
        public int AnimTrigger { get; init; }
    }
}
