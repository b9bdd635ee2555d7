namespace Vorn.Tiel.UI;

using System.Numerics;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Repeats the deck at the upper edge while the deck itself is scrolled out of sight.</summary>
[JoinsParts]
public sealed class CompactDeckBar : Component
{
    private const float SlideSeconds = 0.2f;

    private bool isShown;
    private Tween way;

    /// <summary>How far the page may scroll without it.</summary>
    public float ShowIfScrollTo { get; set; }

    private Vector2 OutOfSight => new(0, -Area.Size.Y - Area.Margin.Down);

    public void Follow(ScrollView view, PresenterBase page)
    {
        HideImmediately();
        view.OnScroll.AsUnitObservable().Prepend(Unit.Default).Subscribe(_ => Show(view.Position > ShowIfScrollTo)).DisposeOnHide(page);
    }

    public void HideImmediately()
    {
        way.Kill();
        isShown = false;
        Object.SetActive(false);
    }

    private void Show(bool show)
    {
        if (isShown == show)
            return;

        isShown = show;
        way.Kill();
        if (show && !Object.ActiveSelf)
        {
            Object.SetActive(true);
            Area.Offset = OutOfSight;
        }

        way = Area.SlideTo(show ? Vector2.Zero : OutOfSight, SlideSeconds).InRealTime();
        if (!show)
            way.OnComplete(() => Object.SetActive(false));
    }
}
