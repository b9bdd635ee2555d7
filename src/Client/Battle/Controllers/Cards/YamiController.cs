namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Shows what a chain of other units gives to the one at its end.</summary>
public sealed class YamiController : UnitController
{
    private readonly ReactiveProperty<string> text = new("");
    private readonly FloatingSlot<FloatingTextPresenter> widget = new();
    private long shown = -1;

    public SceneObject? BuffVfx { get; init; }

    public override void Begin()
    {
        base.Begin();
        WithData(() => widget.Show(this, w => w.Show(text)));
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        var percent = (Data?.ChainBuffValue ?? 0) / 100;
        if (percent == shown)
            return;

        shown = percent;
        text.Value = $"{percent}%";
        BuffVfx?.SetActive(percent > 0);
    }
}
