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

    /// <summary>Whether a countdown is to be seen. A star more or less may end a unit's growth, or let it begin again.</summary>
    private readonly ReactiveProperty<bool> grows = new();

    /// <summary>0 until it is known.</summary>
    private int totalTime;

    public bool HideOnEnemy { get; init; }

    public override void Begin()
    {
        base.Begin();
        growUp.Value = 0;
        UntilEnd(
            grows,
            isOn =>
            {
                if (isOn)
                    ShowUI(Unit!, growUp, freeze);
            }
        );
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (Unit is not { UnitNewReceived: true, UnitData: { } data } unit || (HideOnEnemy && unit.Faction == FactionType.Enemy))
            return;

        var canGrow =
            data is { StateReason: not UnitStateReason.SuperCopySrc, ReplaceActionType: ReplaceActionType.None }
            && UnitData.CanGrowUp(data.UnitConstCard);
        if (unit.GetTotalGrowUpTime() is > 0 and var total)
            totalTime = total;
        growUp.Value = canGrow ? GetGrown(totalTime) : 1; // 1 ends the countdown
        freeze.Value = IsFrozen;
        grows.Value = canGrow;
    }

    public override void End()
    {
        base.End();
        (totalTime, grows.Value) = (0, false);
    }

    protected virtual void ShowUI(UnitEntity unit, ReadOnlyReactiveProperty<float> growUp, ReadOnlyReactiveProperty<bool> freeze) =>
        ShowChangeTime(unit, growUp, freeze);
}
