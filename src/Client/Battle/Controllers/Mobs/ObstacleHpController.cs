namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.HostRender.Entity;

/// <summary>The hit points of an obstacle that has some.</summary>
public sealed class ObstacleHpController : HRController, IHPPresenterModel
{
    private readonly ReactiveProperty<float> hpRate = new(1);
    private readonly ReactiveProperty<EHPVisibleType> visible = new();
    private readonly ReactiveProperty<int> never = new();
    private readonly ReactiveProperty<bool> neverStrong = new();
    private int maxHp;

    public ReadOnlyReactiveProperty<float> HPRate => hpRate;

    public ReadOnlyReactiveProperty<EHPVisibleType> Visible => visible;

    public ReadOnlyReactiveProperty<int> Weak => never;

    public ReadOnlyReactiveProperty<int> Brittle => never;

    public ReadOnlyReactiveProperty<bool> Strong => neverStrong;

    public override void Begin()
    {
        base.Begin();
        maxHp = GetEntity<ObstacleEntity>()!.MaxHp;
        visible.Value = maxHp > 0 ? EHPVisibleType.Visible : EHPVisibleType.Invisible;
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (maxHp > 0)
            hpRate.Value = ((ObstacleEntity)entity).Hp / (float)maxHp;
    }

    public override void End()
    {
        base.End();
        visible.Value = EHPVisibleType.Invisible;
    }
}
