namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Grows stronger until it decays: a fire that swells with its strength, and a bar for the time that it has left.</summary>
public sealed class AbaddonController : UnitController, IAttackTagOverride
{
    private const int Hands = 2;

    private readonly ReactiveProperty<float> decay = new();
    private readonly ReactiveProperty<float> charge = new();
    private readonly ReactiveProperty<bool> max = new();
    private readonly FloatingSlot<DecayPresenter> bar = new();
    private int atkTag;

    /// <summary>Seen once it is as strong as it gets.</summary>
    public SceneObject? Booster { get; init; }

    /// <summary>Held, at the point of its length that matches the unit's strength.</summary>
    public string ChargeVfxId { get; init; } = "";

    /// <summary>It shoots with one hand after the other.</summary>
    public int AttackTag => atkTag = (atkTag + 1) % Hands;

    public override void OnAwake()
    {
        base.OnAwake();
        Always(max, isOn => Booster?.SetActive(isOn));
    }

    public override void Begin()
    {
        base.Begin();
        Unit!.VFXPlayer?.Play(ChargeVfxId, new VFXPlayerParameter { Param = VFXPlayerParam.TickTime, TickTime = charge });
        WithData(() =>
        {
            if (Data is { StateReason: not UnitStateReason.SuperCopySrc } data && UnitData.CanDecay(data.UnitConstCard))
                bar.Show(this, widget => widget.Show(decay));
        });
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (Card is not { } card || Data?.UnitConstCard is not { } unitCard)
            return;

        var elapsed = unitCard.PrepareTime - Unit!.GetGrowUpTime();
        max.Value = elapsed >= card.DamageUpTimeMax;
        charge.Value = GetShare(elapsed, card.DamageUpTimeMax);
        decay.Value = GetShare(elapsed, unitCard.PrepareTime);
    }

    public override void End()
    {
        base.End();
        Hold(ChargeVfxId, false);
        (decay.Value, charge.Value, max.Value) = (0, 0, false);
    }

    private static float GetShare(int elapsed, int whole) => whole < 1 ? 0 : Math.Clamp(elapsed / (float)whole, 0, 1);
}
