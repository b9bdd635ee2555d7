namespace Vorn.Tiel.UI;

using System;
using System.Globalization;
using R3;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>The stars of a whole group, over the unit that attacks for it; in another colour once more of them don't count.</summary>
[ResourceKey("Floating_Billy")]
public sealed class FloatingBillyPresenter : Presenter<ReadOnlyReactiveProperty<int>, ReadOnlyReactiveProperty<int>>
{
    private static readonly int Glow = Animator.Hash("Glow");

    [Part]
    private Animator animator = null!;

    [Part]
    private Label text = null!;

    [Part]
    private SceneObject normalStar = null!;

    [Part]
    private SceneObject fullStar = null!;

    protected override void OnSetup(ReadOnlyReactiveProperty<int> starCnt, ReadOnlyReactiveProperty<int> maxStarCnt) =>
        starCnt.CombineLatest(maxStarCnt, static (stars, most) => (stars, most)).Subscribe(Show).DisposeOnHide(this);

    private void Show((int Stars, int Most) count)
    {
        animator.SetTrigger(Glow);
        var isFull = count.Stars >= count.Most;
        text.Text = Math.Min(count.Stars, count.Most).ToString(CultureInfo.InvariantCulture);
        text.Colour = isFull ? Theme.Bad.Light : SKColors.White;
        normalStar.SetActive(!isFull);
        fullStar.SetActive(isFull);
    }
}
