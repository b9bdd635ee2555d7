namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Counts down to the moment at which a unit decays, and warns of it.</summary>
public class PresenterController : UnitController
{
    /// <summary>So many ticks before the end it is announced.</summary>
    private const int InactiveTick = 1000;

    private readonly ReactiveProperty<bool> expired = new();
    private readonly ReactiveProperty<bool> freeze = new();
    private readonly ReactiveProperty<bool> inactive = new();
    private readonly ReactiveProperty<float> growUp = new();

    /// <summary>0 until it is known.</summary>
    private int totalTime;

    /// <summary>Played as it goes.</summary>
    public string ExpiredVfxId { get; init; } = "";

    /// <summary>Played when it is about to go.</summary>
    public string InactiveVfxId { get; init; } = "";

    public override void Begin()
    {
        base.Begin();
        (growUp.Value, expired.Value, inactive.Value) = (0, false, false);
        WithData(OnUnitNew);
        UntilEnd(
            inactive,
            isOn =>
            {
                if (isOn && Data?.StateReason == UnitStateReason.Decay)
                    Hold(InactiveVfxId, true);
            }
        );
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (Data is not { ReplaceActionType: ReplaceActionType.None } data || Card is null)
            return;

        if (totalTime == 0)
            totalTime = data.UnitConstCard?.PrepareTime ?? 0;
        if (totalTime > 0)
            growUp.Value = GetGrown(totalTime);
        expired.Value = Unit!.IsExpire;
        if (data.GrowUpTime is >= 1 and <= InactiveTick)
            inactive.Value = true;
        freeze.Value = IsFrozen;
    }

    public override void End()
    {
        base.End();
        totalTime = 0;
        inactive.Value = false;
    }

    protected virtual void ShowUI(UnitEntity unit, ReadOnlyReactiveProperty<float> growUp, ReadOnlyReactiveProperty<bool> freeze) =>
        ShowChangeTime(unit, growUp, freeze);

    private void OnUnitNew()
    {
        if (Data is not { ReplaceActionType: ReplaceActionType.None })
            return;

        growUp.Value = 0;
        ShowUI(Unit!, growUp, freeze);
        UntilEnd(
            expired,
            isOn =>
            {
                if (isOn)
                    Play(ExpiredVfxId);
            }
        );
    }
}
