namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.UI;

/// <summary>Counts the stars that the unit has taken in.</summary>
public sealed class StrigoyController : UnitController
{
    private readonly ReactiveProperty<int> innerStrigoyCount = new();
    private readonly FloatingSlot<StrigoyCountPresenter> widget = new();

    public override void Begin()
    {
        base.Begin();
        UntilEnd(innerStrigoyCount, Show);
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (Unit!.UnitNewReceived)
            innerStrigoyCount.Value = Data!.StrigoyStarCnt;
    }

    public override void End()
    {
        base.End();
        innerStrigoyCount.Value = 0;
    }

    private void Show(int count)
    {
        if (count == 0)
            widget.Hide();
        else
            widget.Show(this, w => w.Show(count));
    }
}
