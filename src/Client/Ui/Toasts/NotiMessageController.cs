namespace Vorn.Tiel.UI;

using System.Numerics;
using R3;
using Vorn.Tiel.Platform;

/// <summary>Lets a toast come down from the upper edge, stand for a while and go again. Every toast has one by itself.</summary>
public sealed class NotiMessageController : Component
{
    private PresenterBase? presenter;
    private Vector2 atRest;
    private Vector2 away;
    private Tween way;

    /// <summary>Seconds that it stands.</summary>
    public float Duration { get; set; } = 3;

    /// <summary>Seconds that it takes to come, and to go.</summary>
    public float AnimationDuration { get; set; } = 0.3f;

    /// <summary>Ends the display at once.</summary>
    public void Hide() => presenter?.Hide();

    /// <summary>Ends the display before its time, by the way that it came.</summary>
    public void Leave()
    {
        way.Kill();
        way = Go().InRealTime().EndingWith(this).OnComplete(Hide);
    }

    protected override void OnWake()
    {
        atRest = Area.Offset;
        presenter = Object.GetComponent<PresenterBase>();
        presenter?.OnShowAsObservable().Subscribe(this, static (_, c) => c.Enter());
        presenter?.OnHideAsObservable().Subscribe(this, static (_, c) => c.way.Kill());
        Object.GetComponent<Button>()?.OnClick.Subscribe(this, static (_, c) => c.Hide());
    }

    private void Enter()
    {
        way.Kill();
        Area.Offset = atRest;
        Stage.Canvases.Layout();
        away = atRest - new Vector2(0, Area.Size.Y + Area.CanvasRect.Top + 40);
        Area.Offset = away;
        Stage.Pointer.PlaySound?.Invoke("notice");
        way = Area.SlideTo(atRest, AnimationDuration)
            .Eased(Ease.SlapOn)
            .Then(Tween.Wait(Duration))
            .Then(Go())
            .InRealTime()
            .EndingWith(this)
            .OnComplete(Hide);
    }

    private Tween Go() => Area.SlideTo(away, AnimationDuration).Eased(Ease.PeelOff);
}
