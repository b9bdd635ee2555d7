namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Shines while the unit is awakened.</summary>
public sealed class AwakenController : UnitController
{
    private readonly ReactiveProperty<bool> awaken = new();

    /// <summary>Held meanwhile.</summary>
    public string AwakenVfxId { get; init; } = "";

    public override void OnAwake()
    {
        base.OnAwake();
        Always(awaken, isOn => Hold(AwakenVfxId, isOn));
    }

    public override void OnTick(int tick, IHREntity entity) => awaken.Value = Unit!.IsAwaken(tick);

    public override void End()
    {
        base.End();
        awaken.Value = false;
    }
}
