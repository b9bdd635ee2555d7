namespace Vorn.Tiel.UI;

using System;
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
    /// <summary>All of the buff.</summary>
    [Part]
    private readonly Label? boardBuffText;

    /// <summary>What arrives of it.</summary>
    [Part]
    private readonly Label? buffText;

    [Part]
    private readonly BarImageScaler? buffGauge;

    public SKColor UnderColor { get; set; } = Theme.Bad.Light;

    public SKColor OverColor { get; set; } = Theme.Good.Light;

    protected override void SetupLogicBuff(ReadOnlyReactiveProperty<int> buffValue, ReadOnlyReactiveProperty<int> referenceValue) =>
        buffValue.CombineLatest(referenceValue, static (buff, reference) => (buff, reference)).Subscribe(Show).DisposeOnHide(this);

    private void Show((int Buff, int Reference) value)
    {
        int max = Math.Max(1, ConstCommon.critical_buff_rate_up_aossi_max);
        int reference = Math.Min(value.Reference, max);
        float rate = reference / (float)max;
        boardBuffText.SetTextIfNotNull(ToPercent(value.Buff));
        buffGauge?.Rate = rate;
        ShowBuff(ToPercent(value.Buff));
        if (buffText == null)
            return;

        buffText.Text = ToPercent((int)(value.Buff * (long)reference / 10000));
        buffText.Ink = UnderColor.Mix(OverColor, rate);
    }
}
