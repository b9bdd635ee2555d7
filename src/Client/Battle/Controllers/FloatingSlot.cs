namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using global::System.Threading.Tasks;
using R3;
using Vorn.Tiel.UI;

/// <summary>
/// The one widget of its kind that a controller keeps over its unit. A newer one takes the place of the older, one that is made too late
/// goes back unseen, and the last goes with the unit.
/// </summary>
public sealed class FloatingSlot<T>
    where T : PresenterBase
{
    private FloatingPresenterFactory? factory;
    private T? shown;
    private int request;
    private bool endsWithUnit;

    /// <param name="show">Fills the widget: <c>p => p.Show(count)</c>.</param>
    public void Show(UnitController controller, Action<T> show)
    {
        Hide();
        factory = controller.FloatingPresenterFactory;
        if (factory is null || controller.Unit is not { } unit)
            return;

        if (!endsWithUnit)
            controller.AddToOnEnd(
                Disposable.Create(
                    this,
                    static slot =>
                    {
                        slot.endsWithUnit = false;
                        slot.Hide();
                    }
                )
            );
        endsWithUnit = true;
        Show(factory.Create<T>(unit.Transform, unit.FloatingUIOffset), show, request).FireAndForget();
    }

    public void Hide()
    {
        request++;
        if (shown is not { } presenter)
            return;

        shown = null;
        presenter.Hide();
        factory!.ReturnToPool(presenter);
    }

    private async Task Show(Task<T?> making, Action<T> show, int mine)
    {
        if (await making is not { } presenter)
            return;

        if (mine != request)
        {
            factory!.ReturnToPool(presenter);
            return;
        }

        shown = presenter;
        show(presenter);
    }
}
