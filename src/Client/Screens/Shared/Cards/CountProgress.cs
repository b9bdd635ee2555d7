namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>How many copies there are of those that the next level takes: one bar on the way there, another when it is reached.</summary>
[JoinsParts]
public sealed class CountProgress : Component
{
    /// <summary>Copies that a level takes that doesn't exist.</summary>
    public const int NoNextLevel = int.MaxValue;

    private (int Start, int End, int Required) counts;

    [Part]
    private readonly Label progressCountText = null!;

    [Part]
    private readonly SceneObject progressNormal = null!;

    [Part]
    private readonly BarImageScaler progressNormalImage = null!;

    [Part]
    private readonly SceneObject progressUpgradeAvailable = null!;

    [Part]
    private readonly BarImageScaler progressUpgradeAvailableImage = null!;

    [Part]
    private readonly SceneObject maxLevelRoot = null!;

    [Part]
    private readonly Label? maxLevelText;

    /// <param name="end">How far <see cref="Animate"/> counts.</param>
    public void Begin(int start, int end, int required)
    {
        counts = (start, end, required);
        Show(start, required);
    }

    public void Show(int count, int required)
    {
        var isLast = required == NoNextLevel;
        var isReady = !isLast && count >= required;
        maxLevelRoot.SetActive(isLast);
        progressCountText.SetActive(!isLast);
        progressNormal.SetActive(!isLast && !isReady);
        progressUpgradeAvailable.SetActive(isReady);
        if (isLast)
        {
            maxLevelText?.Markup = global::TableExtension.GetMaxCardCount(count);
            return;
        }

        progressCountText.Text = $"{Numerals.Write(count)} / {Numerals.Write(required)}";
        (isReady ? progressUpgradeAvailableImage : progressNormalImage).Rate = required > 0 ? count / (float)required : 1;
    }

    /// <summary>Counts before the player's eyes. Cancelled, it shows the end at once; that is no failure.</summary>
    public async Task Animate(float duration, CancellationToken token)
    {
        var counting = progressCountText.DOCount(counts.Start, counts.End, duration, (_, count) => Show(count, counts.Required));
        using (token.UnsafeRegister(static tween => ((Tween)tween!).Complete(), counting))
            await counting.ToAwaiter();
    }
}
