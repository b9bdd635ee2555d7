namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using R3;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>
/// Changes its colour from time to time. A merge counts more while the colour is the one that holds for everybody, which the unit shows.
/// </summary>
public sealed class LupinController : UnitController
{
    private const int MostStars = 7;

    private readonly ReactiveProperty<int> innerRgb = new();
    private readonly ReactiveProperty<int> globalRgb = new();
    private int combo;

    /// <summary>The period for which the common colour is known: finding it takes a draw for each one before.</summary>
    private int globalPeriod = -1;

    [Inject]
    private ITickObserver tickObserver = null!;

    /// <summary>Held, one for each colour.</summary>
    public string[] ColourVfxIds { get; init; } = ["", "", ""];

    /// <summary>Held while the colour counts more.</summary>
    public string MatchVfxId { get; init; } = "";

    /// <summary>Played when merges in a row have earned something.</summary>
    public string ComboVfxId { get; init; } = "";

    /// <summary>A heart on the unit hides its colour as long as it can still grow.</summary>
    private bool IsColourless =>
        Data is not { } data
        || data.ReplaceActionType == ReplaceActionType.SuperCopyDecay
        || (data.ReplaceActionType != ReplaceActionType.None && Unit!.Star < MostStars);

    public override void Begin()
    {
        base.Begin();
        UntilEnd(innerRgb, ChangeColor);
        UntilEnd(globalRgb.CombineLatest(innerRgb, static (global, own) => own != 0 && global == own), isOn => Hold(MatchVfxId, isOn));
        if (WorldObserver.GetRgbCombineCombo(Unit!.Faction) is not { } counter)
            return;

        combo = counter.CurrentValue;
        UntilEnd(counter, ShowCombo);
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        var rotation = ConstCommon.inner_rgb_rotation_tick;
        innerRgb.Value = Data is { } data ? GameRuleHelper.GetInnerRgb(data.CreateTick, tick, rotation) : 0;
        if (tick / rotation == globalPeriod)
            return;

        globalPeriod = tick / rotation;
        globalRgb.Value = GameRuleHelper.GetGlobalRgb(tick, rotation, WorldObserver.RandomSeed);
    }

    public override void End()
    {
        innerRgb.Value = 0;
        base.End();
        globalPeriod = -1;
    }

    private void ChangeColor(int colour)
    {
        foreach (var id in ColourVfxIds)
            Hold(id, false);
        if (colour == 0 || IsColourless)
            return;

        Hold(ColourVfxIds[colour - 1], true);
        if (Unit!.Cell is { } cell)
            HREventSystem.Instance?.RaiseEvent(new HREventUnitShapeChanged(tickObserver.Tick, cell));
    }

    private void ShowCombo(int next)
    {
        if (next > combo && next % Math.Max(1, ConstCommon.rgb_combine_combo_base) == 0)
            Play(ComboVfxId);
        combo = next;
    }
}
