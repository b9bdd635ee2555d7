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

    /// <summary>Puts the effect where it belongs now.</summary>
    public void Place(Transform effect)
    {
        var anchor = Anchor.Transform;
        var position = Has(VFXPlayerParam.Position) ? Parameter.Position : anchor.Position;
        effect.Position = Has(VFXPlayerParam.Ground) ? position with { Y = 0 } : position;
        effect.Rotation = anchor.Rotation;
        if (Has(VFXPlayerParam.Direction))
            effect.LookAlong(Parameter.Direction);
    }
}
