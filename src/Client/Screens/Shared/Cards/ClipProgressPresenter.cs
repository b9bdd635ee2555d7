namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>How far the copies of a rune have come, and how far they go with those that just came: from, to, and what the next level takes.</summary>
[JoinsParts("Progress")]
public sealed class ClipProgressPresenter : Presenter<int, int, int>
{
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

    private CountProgress Progress =>
        field ??= new(
            progressCountText,
            progressNormal,
            progressNormalImage,
            progressUpgradeAvailable,
            progressUpgradeAvailableImage,
            maxLevelRoot,
            maxLevelText
        );

    /// <summary>Shows other numbers than those that it was shown with.</summary>
    public void UpdateCount(int count, int requireCount) => Progress.Show(count, requireCount);

    /// <summary>Counts from the first number to the second. Cancelled, it shows the end at once; that is no failure.</summary>
    public Task AnimateProgress(float duration, CancellationToken cancellation) =>
        Progress.Animate(counts.Start, counts.End, counts.Required, duration, cancellation);

    protected override void OnSetup(int start, int end, int required)
    {
        counts = (start, end, required);
        Progress.Show(counts.Start, counts.Required);
    }
}
