namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.UI;

/// <summary>Shows tokens that fill up by themselves.</summary>
public sealed class IsoldeController : UnitController
{
    private readonly ReactiveProperty<int> token = new();
    private readonly ReactiveProperty<int> tokenMax = new();
    private readonly FloatingSlot<IsoldeTokenPresenter> gauge = new();

    public override void Begin()
    {
        base.Begin();
        UntilEnd(
            tokenMax.Select(static most => most > 0).DistinctUntilChanged(),
            isOn =>
            {
                if (isOn)
                    gauge.Show(this, widget => widget.Show(token, tokenMax));
                else
                    gauge.Hide();
            }
        );
    }

    public override void OnTick(int tick, IHREntity entity) => (token.Value, tokenMax.Value) = (Data?.Token ?? 0, Card?.TokenMax ?? 0);
}
