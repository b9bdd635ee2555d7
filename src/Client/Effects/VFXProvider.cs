namespace Vorn.Tiel.Effects;

using Vorn.Tiel.Platform;

/// <summary>When an object's extra effect is played.</summary>
public enum VFXProviderType
{
    None = 0,

    /// <summary>By a projectile that throws back what a unit was hit with, on that unit.</summary>
    ReflectionShoot = 1,
}

/// <summary>One effect that others let an object play on them.</summary>
public sealed class VFXProvider : Component
{
    private VFXPlayer? vfxPlayer;

    public VFXProviderType VFXProviderType { get; init; }

    public string VFXId { get; init; } = "";

    public void Play(SceneObject target) => vfxPlayer?.Play(VFXId, target, VFXPlayerParameter.FireForget);

    protected override void OnWake() => vfxPlayer = Object.GetComponent<VFXPlayer>();
}
