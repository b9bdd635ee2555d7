namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Tells the windows how near a tower is to a free skill, which a rune brings.</summary>
public sealed class TowerMedbController : HRController, IMedbSpRuneAbility
{
    private readonly ReactiveProperty<int> gauge = new();

    public bool Active { get; private set; }

    public ReadOnlyReactiveProperty<int> TowerGauge => gauge;

    public int TowerGaugeMax => 10000;

    public override void Begin()
    {
        base.Begin();
        Active =
            GetEntity<TowerEntity>() is { TowerData: { } data, ConstCard: { } card }
            && card.TowerSkill.TowerGaugeType == TowerGaugeType.FreeSkillWithRune
            && data.Upper.CardRunes.GetRuneValue(null, data.IdTower, RuneBuffKey.rune_sp_charge_skill_cost, out var value)
            && value > 0;
    }

    public override void OnTick(int tick, IHREntity entity) => gauge.Value = GetEntity<TowerEntity>()?.TowerData?.TowerGauge ?? 0;
}
