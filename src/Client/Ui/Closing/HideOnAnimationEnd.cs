namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;

/// <summary>Hides the presenter on the same object when its animation has played, or after a set time.</summary>
public sealed class HideOnAnimationEnd : Component, IFrameStep
{
    private PresenterBase? presenter;
    private Animator? animator;
    private double shownAt;

    /// <summary>0 to follow the animator on the object.</summary>
    public float Seconds { get; set; }

    void IFrameStep.OnFrame()
    {
        if (presenter is not { IsShow: true })
            return;

        var isOver =
            Seconds > 0 || animator is null
                ? Stage.Time.RealNow - shownAt >= Seconds
                : animator.Current is { Clip: { IsLoop: false, Next: "" }, NormalisedTime: >= 1 };
        if (isOver)
            presenter.Hide();
    }

    protected override void OnWake()
    {
        presenter = Object.GetComponent<PresenterBase>();
        animator = Object.GetComponent<Animator>();
        shownAt = Stage.Time.RealNow;
        presenter?.OnShowAsObservable().Subscribe(this, static (_, h) => h.shownAt = h.Stage.Time.RealNow);
    }
}
