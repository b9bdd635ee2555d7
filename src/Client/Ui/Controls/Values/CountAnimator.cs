namespace Vorn.Tiel.UI.Control;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>An amount that counts up or down before the player's eyes.</summary>
[JoinsParts("amount")]
public sealed class CountAnimator : Component
{
    private (int Start, int End, EIntToStringFormat Format) count;

    private Label Text => field ??= Object.GetComponent<Label>() ?? Object.AddComponent(new Label());

    /// <summary>Shows where it begins.</summary>
    public void SetCount(int start, int end, EIntToStringFormat format)
    {
        count = (start, end, format);
        Text.SetCount(start, format);
    }

    /// <summary>Counts to the end. Cancelled, it shows the end at once; that is no failure.</summary>
    public async Task Animate(float duration, CancellationToken token)
    {
        var counting = Text.DOCount(count.Start, count.End, duration, count.Format);
        using (token.UnsafeRegister(static tween => ((Tween)tween!).Complete(), counting))
            await counting.ToAwaiter();
    }
}
