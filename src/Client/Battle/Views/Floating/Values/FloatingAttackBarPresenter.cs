namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Globalization;
using R3;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>Attacks up to the next of at most three levels.</summary>
[ResourceKey("Floating_Unit_Attack_Bar")]
public sealed class FloatingAttackBarPresenter : Presenter<int, int, int, ReadOnlyReactiveProperty<int>>
{
    /// <summary>One for each level.</summary>
    [Part]
    private Bar[] hpBars = null!;

    [Part]
    private Label snAttack = null!;

    private readonly List<int> counts = [];

    protected override void OnSetup(int count01, int count02, int count03, ReadOnlyReactiveProperty<int> attacks)
    {
        counts.Clear();
        foreach (var count in (System.ReadOnlySpan<int>)[count01, count02, count03])
            if (count > 0)
                counts.Add(count);
        attacks.Subscribe(Show).DisposeOnHide(this);
    }

    private void Show(int attacks)
    {
        var level = 0;
        while (level < counts.Count - 1 && attacks >= counts[level])
            level++;
        var from = level == 0 ? 0 : counts[level - 1];
        for (var i = 0; i < hpBars.Length; i++)
            hpBars[i].Object.SetActive(i == level);
        hpBars[level].Rate = (float)(attacks - from) / (counts[level] - from);
        snAttack.Text = attacks.ToString(CultureInfo.InvariantCulture);
        snAttack.Ink = attacks < counts[^1] ? SKColors.White : Theme.Go.Light;
    }
}
