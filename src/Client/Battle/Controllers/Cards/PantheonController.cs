namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Strikes a pose when units of its own card stand on all four sides.</summary>
public sealed class PantheonController : UnitController
{
    private readonly ReactiveProperty<int> adjacent = new();

    public override void Begin()
    {
        base.Begin();
        adjacent.Value = 0;
        if (Unit!.GetController<UnitAnimatorController>() is { } animator)
            UntilEnd(adjacent, count => animator.SetTrigger(AnimTrigger.Idle, count == 4 ? SetTriggerArg.Final : SetTriggerArg.None));
    }

    public override void OnTick(int tick, IHREntity entity) => adjacent.Value = Unit!.GetAdjacentCount(Unit.Id);
}
