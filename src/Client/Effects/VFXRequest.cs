namespace Vorn.Tiel.Effects;

using System.Threading;
using Vorn.Tiel.Platform;

/// <summary>Holds effects, and hears when one of them has ended.</summary>
internal interface IVFXHolder
{
    void Keep(VFXEntity effect);

    void Forget(VFXEntity effect);
}

/// <summary>One effect that is asked for.</summary>
/// <param name="Id">By which it was found, if it was.</param>
/// <param name="Target">What it plays on.</param>
/// <param name="Anchor">The point of the target on which it sits.</param>
/// <param name="Parameter">With all flags that are in force.</param>
internal readonly record struct VFXRequest(
    string Id,
    VFXData Data,
    SceneObject Target,
    SceneObject Anchor,
    VFXPlayerParameter Parameter,
    FXExtraInfo ExtraInfo
)
{
    /// <summary>None for an effect that ends by itself.</summary>
    public IVFXHolder? Holder { get; init; }

    public CancellationToken Cancellation { get; init; }

    public bool Has(VFXPlayerParam param) => (Parameter.Param & param) != 0;
}
