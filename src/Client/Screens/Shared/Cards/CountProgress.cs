namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Control;

/// <summary>How many copies there are of those that the next level takes: one bar on the way there, another when it is reached.</summary>
internal sealed record CountProgress(
    Label CountText,
    SceneObject Normal,
    BarImageScaler NormalImage,
    SceneObject Ready,
    BarImageScaler ReadyImage,
    SceneObject MaxLevelRoot,
    Label? MaxLevelText
)
{
    /// <summary>Copies that a level takes that doesn't exist.</summary>
    public const int NoNextLevel = int.MaxValue;

    public void Show(int count, int required)
    {
        bool isLast = required == NoNextLevel;
        bool isReady = !isLast && count >= required;
        MaxLevelRoot.SetActive(isLast);
        CountText.SetActive(!isLast);
        Normal.SetActive(!isLast && !isReady);
        Ready.SetActive(isReady);
        if (isLast)
        {
            MaxLevelText.SetTextIfNotNull(global::TableExtension.GetMaxCardCountString(count));
            return;
        }

        CountText.Text = $"{count} / {required}";
        (isReady ? ReadyImage : NormalImage).Rate = required > 0 ? count / (float)required : 1;
    }

    /// <summary>Counts before the player's eyes. Cancelled, it shows the end at once; that is no failure.</summary>
    public async Task Animate(int from, int to, int required, float duration, CancellationToken token)
    {
        var counting = CountText.DOCount(from, to, duration, (_, count) => Show(count, required));
        using (token.UnsafeRegister(static tween => ((Tween)tween!).Complete(), counting))
            await counting.ToAwaiter();
    }
}
