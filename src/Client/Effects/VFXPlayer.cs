namespace Vorn.Tiel.Effects;

using System.Collections.Generic;
using System.Threading;
using Vorn.Tiel.Platform;

/// <summary>Something that plays effects.</summary>
public interface IHasVFXPlayer
{
    VFXPlayer? VFXPlayer { get; }
}

/// <summary>
/// Holds the effects of an object and plays them by id, on it or on another. What is held ends when the object is switched off.
/// </summary>
public abstract class VFXPlayerBase<T> : Component, IVFXHolder
    where T : VFXData
{
    private readonly List<VFXEntity> held = [];
    private CancellationTokenSource? life;

    [Inject]
    private VFXSystem vfxSystem = null!;

    /// <summary>What this object has of its own.</summary>
    public List<T> Entries { get; init; } = [];

    /// <summary>Whether effects can be held now.</summary>
    public bool available => IsActiveAndEnabled;

    /// <summary>Cancelled when the player is switched off; then there is a new one.</summary>
    public CancellationToken Cancellation => (life ??= new CancellationTokenSource()).Token;

    /// <summary>Whether it plays what all objects have in common when it has no entry of its own.</summary>
    protected virtual bool UseCommonVFX => true;

    public void Play(string id) => Play(id, VFXPlayerParameter.Empty);

    public void Play(string id, in VFXPlayerParameter parameter) => Play(id, this, null, parameter);

    public void Play(string id, SceneObject target, in VFXPlayerParameter parameter) => Play(id, this, target, parameter);

    /// <summary>Plays one of its effects through another player, to whom it then belongs.</summary>
    public void Play(string id, VFXPlayer? otherPlayer, in VFXPlayerParameter parameter)
    {
        if (otherPlayer is null)
            Play(id, this, null, parameter);
        else
            Play(id, otherPlayer, null, parameter);
    }

    public void Play(VFXData data, CancellationToken cancellation, in VFXPlayerParameter parameter) =>
        Play("", data, null, cancellation, parameter);

    public void Play(VFXData data, SceneObject target, CancellationToken cancellation, in VFXPlayerParameter parameter) =>
        Play("", data, target, cancellation, parameter);

    /// <summary>Ends all that it holds by this id, on one object or on all.</summary>
    public void Stop(string id, SceneObject? target = null)
    {
        if (id.Length == 0)
            return; // what was played without an id ends by its asset

        for (var i = held.Count - 1; i >= 0; i--)
            if (i < held.Count && held[i].Id == id && (target is null || held[i].Target == target))
                held[i].End();
    }

    /// <summary>Ends all that it holds of one asset.</summary>
    public void Stop(int assetId)
    {
        for (var i = held.Count - 1; i >= 0; i--)
            if (i < held.Count && held[i].AssetId == assetId)
                held[i].End();
    }

    void IVFXHolder.Keep(VFXEntity effect)
    {
        var count = 0;
        VFXEntity? oldest = null;
        foreach (var other in held)
            if (other.AssetId == effect.AssetId)
            {
                oldest ??= other;
                count++;
            }

        held.Add(effect);
        if (effect.MostPerPlayer > 0 && count >= effect.MostPerPlayer)
            oldest?.End();
    }

    void IVFXHolder.Forget(VFXEntity effect) => held.Remove(effect);

    protected override void OnWake()
    {
        foreach (var component in Object.Components)
            if (component is IVFXPlayerExtension extension)
                extension.OnAwake(vfxSystem);
    }

    protected override void OnDisable()
    {
        life?.Cancel();
        life = null;
        while (held.Count > 0)
            held[^1].End();
    }

    internal void Play(string id, VFXData data, SceneObject? target, CancellationToken cancellation, in VFXPlayerParameter parameter)
    {
        var on = target ?? Object;
        if (cancellation.IsCancellationRequested || data.AssetKey.Length == 0 || !on.IsAlive())
            return;

        var flags = parameter.Param | data.param;
        var isHeld = (flags & VFXPlayerParam.FireForget) == 0 || data.stateBound;
        if (isHeld && !available)
            return;

        var extraInfo = Object.GetComponentInParent<IFXExtraInfoDefine>()?.ExtraInfo ?? FXExtraInfo.None;
        vfxSystem.Play(
            new VFXRequest(id, data, on, AnchorOf(data, on, target is null), parameter with { Param = flags }, extraInfo)
            {
                Holder = isHeld ? this : null,
                Cancellation = cancellation,
            }
        );
    }

    private static SceneObject AnchorOf(VFXData data, SceneObject target, bool isUnnamed) =>
        isUnnamed && data.customAnchor is { } custom
            ? custom
            : target.GetComponentInChildren<AnchorNode>(true)?.GetNodeOrDefault(data.AnchorType, 0) ?? target;

    /// <summary>Its own entries of the id, or else the common ones, through a player.</summary>
    private void Play<TOther>(string id, VFXPlayerBase<TOther> player, SceneObject? target, in VFXPlayerParameter parameter)
        where TOther : VFXData
    {
        if (id.Length == 0)
            return;

        var isOwn = false;
        foreach (var data in Entries)
            if (data.UseId && data.id == id)
            {
                isOwn = true;
                player.Play(id, data, target, default, parameter);
            }

        if (!isOwn && UseCommonVFX)
            foreach (var data in vfxSystem.GetCommon(id))
                player.Play(id, data, target, default, parameter);
    }
}

/// <inheritdoc/>
public sealed class VFXPlayer : VFXPlayerBase<VFXData>;

/// <summary>Works with the effect player on its object, which tells it of the battle's effects as it wakes.</summary>
public interface IVFXPlayerExtension
{
    void OnAwake(VFXSystem vfxSystem);
}
