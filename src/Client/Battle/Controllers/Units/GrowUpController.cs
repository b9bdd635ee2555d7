namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Counts down to the moment at which a unit grows up.</summary>
public class GrowUpController : UnitController
{
    private readonly ReactiveProperty<bool> freeze = new();
    private readonly ReactiveProperty<float> growUp = new();

    /// <summary>0 until it is known.</summary>
    private int totalTime;

    public bool HideOnEnemy { get; init; }

    private bool IsHidden => HideOnEnemy && Unit!.Faction == FactionType.Enemy;

    public override void Begin()
    {
        base.Begin();
        if (IsHidden)
            return;

        growUp.Value = 0;
        WithData(() => OnUnitNew(Unit!));
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (IsHidden || Data is not { } data || data.StateReason == UnitStateReason.SuperCopySrc)
            return;

        if (totalTime == 0)
            totalTime = Unit!.GetTotalGrowUpTime();
        if (totalTime > 0)
            growUp.Value = GetGrown(totalTime);
        freeze.Value = IsFrozen;
    }

    public override void End()
    {
        base.End();
        totalTime = 0;
    }

    /// <summary>The host has told of the unit.</summary>
    protected virtual void OnUnitNew(UnitEntity unit)
    {
        if (unit.UnitData is not { StateReason: not UnitStateReason.SuperCopySrc } data)
            return;

        growUp.Value = 0;
        if (UnitData.CanGrowUp(data.UnitConstCard) && data.ReplaceActionType == ReplaceActionType.None)
            ShowUI(unit, growUp, freeze);
    }

    protected virtual void ShowUI(UnitEntity unit, ReadOnlyReactiveProperty<float> growUp, ReadOnlyReactiveProperty<bool> freeze) =>
        ShowChangeTime(unit, growUp, freeze);
}
