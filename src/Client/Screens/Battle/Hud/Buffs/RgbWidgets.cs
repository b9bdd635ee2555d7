namespace Vorn.Tiel.UI;

using R3;
using SkiaSharp;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>The colour that counts at the moment, and for how long.</summary>
public sealed class UIRgbTimerPresenter : Presenter<ReadOnlyReactiveProperty<int>, int>, IFrameStep
{
    private static readonly Hue[] Colours = [Theme.Bad, Theme.Good, Theme.Battle];

    [Part]
    private readonly Bar bar = null!;

    private ReadOnlyReactiveProperty<int> tick = null!;
    private int randomSeed;
    private int period;

    /// <summary>The colour of a period is drawn once: all draws before it come first.</summary>
    void IFrameStep.OnFrame()
    {
        var rotationTick = ConstCommon.inner_rgb_rotation_tick;
        if (!IsShow || rotationTick < 1)
            return;

        var now = tick.CurrentValue;
        bar.Rate = 1 - now % rotationTick / (float)rotationTick;
        if (now / rotationTick == period)
            return;

        period = now / rotationTick;
        if (GameRuleHelper.GetGlobalRgb(now, rotationTick, randomSeed) is >= 1 and <= 3 and var colour)
            bar.Hue = Colours[colour - 1];
    }

    protected override void OnSetup(ReadOnlyReactiveProperty<int> tick, int randomSeed) =>
        (this.tick, this.randomSeed, period) = (tick, randomSeed, -1);
}

/// <summary>Merges in the colour that counted, one after the other.</summary>
public sealed class UIRgbComboCounterPresenter : Presenter<ReadOnlyReactiveProperty<int>>
{
    [Part]
    private readonly Label comboText = null!;

    private int comboCounter;

    protected override void OnSetup(ReadOnlyReactiveProperty<int> combo) =>
        combo.Subscribe(this, static (now, widget) => widget.ShowCombo(now)).DisposeOnHide(this);

    private void ShowCombo(int combo)
    {
        var isMax = combo >= ConstCommon.rgb_combine_combo_max;
        var isStep = combo > comboCounter && combo % ConstCommon.rgb_combine_combo_base == 0;
        comboText.Object.SetActive(combo > 0);
        comboText.Text = isMax ? "MAX" : $"x{combo}";
        comboText.Ink =
            combo < comboCounter ? Theme.Bad.Light
            : isMax || isStep ? Theme.Go.Light
            : SKColors.White;
        Area.Play(Movement.Jump);
        comboCounter = combo;
    }
}

/// <summary>What a card has collected for one of its buffs; nothing at first.</summary>
public sealed class UISlotRgbPresenter : Presenter<ReadOnlyReactiveProperty<int>>
{
    [Part]
    private readonly Label text = null!;

    public int CardId { get; set; } = 14040;

    public Host.Enum.BuffType BuffType { get; set; }

    protected override void OnSetup(ReadOnlyReactiveProperty<int> score) =>
        score.Subscribe(text, static (now, label) => Show(label, now)).DisposeOnHide(this);

    private static void Show(Label label, int score)
    {
        label.Object.SetActive(score != 0);
        label.Text = $"{score:00}";
    }
}
