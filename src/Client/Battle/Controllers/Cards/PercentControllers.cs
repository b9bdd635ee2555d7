namespace Vorn.Tiel.HostRender.Controller;

using R3;
using SkiaSharp;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.UI;

/// <summary>Shows a share over its unit while there is one.</summary>
public abstract class PercentController : UnitController
{
    private readonly ReactiveProperty<int> buffValue = new();
    private readonly FloatingSlot<FloatingUnitBuffPresenter> badge = new();

    public override void Begin()
    {
        base.Begin();
        UntilEnd(buffValue, Show);
    }

    public override void OnTick(int tick, IHREntity entity) => buffValue.Value = Card is null ? 0 : GetValue();

    public override void End()
    {
        base.End();
        buffValue.Value = 0;
    }

    /// <summary>In hundredths of a percent. The card is known.</summary>
    protected abstract int GetValue();

    private void Show(int value)
    {
        if (value > 0)
            badge.Show(this, widget => widget.Show(value, true, SKColors.White));
        else
            badge.Hide();
    }
}

/// <summary>What it gives to its whole board.</summary>
public sealed class DanaController : PercentController
{
    protected override int GetValue() => Card!.BoardBuffValue;
}

/// <summary>What the board has earned for units of its card.</summary>
public sealed class BoardLogicBuffController : PercentController
{
    protected override int GetValue()
    {
        var earned = Card!.BoardLogicBuffParam;
        var scores = Data!.Upper.Scores;
        return scores.GetLogicBuffGenerator(earned.BuffGeneratorType, Unit!.Id, earned.BuffTargetIsSameToIdCard) is { } generator
            ? scores.GetLogicBuffValue(generator.BuffType, Unit.Id, earned.BuffRate, earned.MaxBuffValue)
            : 0;
    }
}
