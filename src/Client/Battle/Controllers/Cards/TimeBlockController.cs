namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Gathers strength over time, and shows how much it has.</summary>
public sealed class TimeBlockController : UnitController
{
    private const int MostStars = 7;

    private readonly ReactiveProperty<float> timeRatio = new();
    private readonly FloatingSlot<UnitChangeTimePresenter> bar = new();

    /// <summary>Seen while it has all that it can have.</summary>
    public SceneObject? TimeBlockSwitch { get; init; }

    /// <summary>A heart on the unit has a bar of its own.</summary>
    private bool HasHeart =>
        Data!.ReplaceActionType is not (ReplaceActionType.None or ReplaceActionType.GrowUp)
        || (Data.ReplaceActionType == ReplaceActionType.GrowUp && Unit!.Star < MostStars);

    public override void Begin()
    {
        base.Begin();
        WithData(() =>
        {
            UntilEnd(
                timeRatio.Select(static ratio => ratio is > 0 and < 1).DistinctUntilChanged(),
                isOn =>
                {
                    if (isOn && !HasHeart)
                        bar.Show(this, widget => widget.Show(timeRatio, null));
                    else
                        bar.Hide();
                }
            );
            UntilEnd(timeRatio, ratio => TimeBlockSwitch?.SetActive(ratio >= 1));
        });
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (Unit!.UnitNewReceived && Card is { TimeBlockMax: > 0 } card)
            timeRatio.Value = Data!.TimeBlock / (float)card.TimeBlockMax;
    }

    public override void End()
    {
        timeRatio.Value = 0;
        base.End();
    }
}
