namespace Vorn.Tiel.Effects;

using System;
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
public abstract class VFXPlayerBase<T> : Component
    where T : VFXData
{
    /// <summary>Whether effects can be held now.</summary>
    public bool available => throw new NotImplementedException();

    public void Play(string id) => Play(id, VFXPlayerParameter.Empty);

    public void Play(string id, in VFXPlayerParameter parameter) => throw new NotImplementedException();

    public void Play(string id, SceneObject target, in VFXPlayerParameter parameter) => throw new NotImplementedException();

    /// <summary>Plays one of its effects through another player, to whom it then belongs.</summary>
    public void Play(string id, VFXPlayer? otherPlayer, in VFXPlayerParameter parameter) => throw new NotImplementedException();

    public void Play(VFXData data, CancellationToken cancellation, in VFXPlayerParameter parameter) => throw new NotImplementedException();

    public void Play(VFXData data, SceneObject target, CancellationToken cancellation, in VFXPlayerParameter parameter) =>
        throw new NotImplementedException();

    /// <summary>Ends all that it holds by this id.</summary>
    public void Stop(string id) => throw new NotImplementedException();

    public void Stop(string id, SceneObject target) => throw new NotImplementedException();

    /// <summary>Ends all that it holds of one asset.</summary>
    public void Stop(int assetId) => throw new NotImplementedException();
}

/// <inheritdoc/>
public sealed class VFXPlayer : VFXPlayerBase<VFXData>;

/// <summary>Works with the effect player on its object, which tells it of the battle's effects as it wakes.</summary>
public interface IVFXPlayerExtension
{
    void OnAwake(VFXSystem vfxSystem);
}
