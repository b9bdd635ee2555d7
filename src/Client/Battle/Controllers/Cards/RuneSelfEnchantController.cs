namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Shows an enchantment that a unit gives itself thanks to a rune.</summary>
public sealed class RuneSelfEnchantController : UnitController
{
    private readonly ReactiveProperty<bool> playVfx = new();
    private bool hasRune;

    public BuffType BuffType { get; init; }

    public RuneBuffKey RuneBuffKey { get; init; }

    public string VfxId { get; init; } = "";

    public override void OnAwake()
    {
        base.OnAwake();
        Always(playVfx, isOn => Hold(VfxId, isOn));
    }

    public override void Begin()
    {
        base.Begin();
        WithData(() => hasRune = Data!.GetRuneValue(RuneBuffKey) > 0);
    }

    public override void OnTick(int tick, IHREntity entity) => playVfx.Value = hasRune && Data?.HasSelfEnchant(BuffType) == true;

    public override void End()
    {
        base.End();
        hasRune = playVfx.Value = false;
    }
}
