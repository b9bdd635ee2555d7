namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Lights a part of the unit while it is awakened.</summary>
public sealed class AwakenController : UnitController
{
    private readonly ReactiveProperty<bool> awaken = new();

    public SceneObject? AwakenSwitch { get; init; }

    public override void OnAwake()
    {
        base.OnAwake();
        Always(awaken, isOn => AwakenSwitch?.SetActive(isOn));
    }

    public override void OnTick(int tick, IHREntity entity) => awaken.Value = Unit!.IsAwaken(tick);

    public override void End()
    {
        base.End();
        awaken.Value = false;
    }
}
