namespace Vorn.Tiel.UI;

using System;
using System.Numerics;
using R3;
using SkiaSharp;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.UI.Control;

/// <summary>A buff of which the units get as much as their own strength earns them.</summary>
public sealed class BoardLogicBuffAossiPresenter : BoardLogicBuffPresenter
{
    /// <summary>In basis points.</summary>
    private const int Whole = 10000;

    /// <summary>All of the buff.</summary>
    [Part]
    private readonly Label? boardBuffText;

    /// <summary>What arrives of it.</summary>
    [Part]
    private readonly Label? buffText;

    [Part]
    private readonly BarImageScaler? buffGauge;

    /// <summary>Where on the gauge all of the buff arrives.</summary>
    [Part]
    private readonly Area? indicator;

    public SKColor UnderColor { get; set; } = Theme.Bad.Light;

    public SKColor OverColor { get; set; } = Theme.Good.Light;

    private static int MostReference => Math.Max(1, ConstCommon.critical_buff_rate_up_aossi_max);

    protected override void SetupLogicBuff(ReadOnlyReactiveProperty<int> buffValue, ReadOnlyReactiveProperty<int> referenceValue)
    {
        indicator?.Align = new Vector2(Math.Min(1, Whole / (float)MostReference), 0.5f);
        buffValue.CombineLatest(referenceValue, static (buff, reference) => (buff, reference)).Subscribe(Show).DisposeOnHide(this);
    }

    private void Show((int Buff, int Reference) value)
    {
        var reference = Math.Min(value.Reference, MostReference);
        var rate = reference / (float)MostReference;
        boardBuffText.SetTextIfNotNull(ToPercent(value.Buff));
        buffGauge?.Rate = rate;
        ShowBuff(ToPercent(value.Buff));
        if (buffText == null)
            return;

        buffText.Text = ToPercent((int)(value.Buff * (long)reference / Whole));
        buffText.Ink = Between(UnderColor, OverColor, rate);
    }

    /// <summary>From one colour to the other along the rainbow, the shorter way round: a mere mixture would be mud.</summary>
    private static SKColor Between(SKColor from, SKColor to, float share)
    {
        from.ToHsv(out var hue, out var saturation, out var value);
        to.ToHsv(out var nextHue, out var nextSaturation, out var nextValue);
        var turn = (nextHue - hue + 540) % 360 - 180;
        return SKColor.FromHsv(
            (hue + turn * share + 360) % 360,
            float.Lerp(saturation, nextSaturation, share),
            float.Lerp(value, nextValue, share)
        );
    }
}
