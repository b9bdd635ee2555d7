namespace Vorn.Tiel.UI;

using System.Globalization;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>A unit's tokens before and after a change.</summary>
public readonly record struct TokenChanged(int Prev, int Next);

/// <summary>A unit's tokens. New ones are announced, then counted in. Without tokens there is nothing to see.</summary>
[ResourceKey("Floating_Unit_Token")]
public sealed class FloatingUnitToken : Presenter<ReadOnlyReactiveProperty<int>, ReadOnlyReactiveProperty<int>, Observable<TokenChanged>>
{
    [Part]
    private Label token = null!;

    /// <summary>What the last change has brought.</summary>
    [Part]
    private Label? plusToken;

    [Part]
    private SceneObject plate = null!;

    /// <summary>In place of the usual icon when there are as many as there can be.</summary>
    [Part]
    private SceneObject? fullIcon;

    [Part]
    private SceneObject? normalIcon;

    private int shown;
    private int maxToken;
    private Tween counting;

    /// <summary>Seconds that the news stays before the tokens are counted in.</summary>
    public float TokenAnimDelay { get; set; } = 0.3f;

    public float TokenAnimDuration { get; set; } = 0.5f;

    protected override void OnSetup(
        ReadOnlyReactiveProperty<int> token,
        ReadOnlyReactiveProperty<int> maxToken,
        Observable<TokenChanged> tokenChanged
    )
    {
        plusToken?.Object.SetActive(false);
        Show(token.CurrentValue);
        token
            .Subscribe(count =>
            {
                if (!counting.IsPlaying)
                    Show(count);
            })
            .DisposeOnHide(this);
        maxToken
            .Subscribe(most =>
            {
                this.maxToken = most;
                Show(shown);
            })
            .DisposeOnHide(this);
        tokenChanged.Subscribe(Count).DisposeOnHide(this);
    }

    protected override void OnHide()
    {
        base.OnHide();
        counting.Kill();
    }

    private void Count(TokenChanged change)
    {
        counting.Kill();
        Show(change.Prev);
        if (plusToken != null)
        {
            plusToken.Text = string.Create(CultureInfo.InvariantCulture, $"+{change.Next - change.Prev}");
            plusToken.Object.SetActive(true);
        }

        counting = Tween
            .Count(change.Prev, change.Next, TokenAnimDuration, count => Show((int)count))
            .Delayed(TokenAnimDelay)
            .EndingWith(this)
            .OnComplete(() => plusToken?.Object.SetActive(false));
    }

    private void Show(int count)
    {
        shown = count;
        plate.SetActive(count != 0);
        token.Text = count.ToString(CultureInfo.InvariantCulture);
        var isFull = maxToken != 0 && count >= maxToken;
        fullIcon?.SetActive(isFull);
        normalIcon?.SetActive(!isFull);
    }
}
