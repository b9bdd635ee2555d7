namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform.Layouts;

/// <summary>How far the copies of a rune have come, and how far they go with those that just came: from, to, and what the next level takes.</summary>
[JoinsParts("Progress")]
public sealed class ClipProgressPresenter : Presenter<int, int, int>
{
    [Part]
    private readonly CountProgress countProgress = null!;

    /// <summary>Shows other numbers than those that it was shown with.</summary>
    public void UpdateCount(int count, int requireCount) => countProgress.Show(count, requireCount);

    /// <inheritdoc cref="CountProgress.Animate"/>
    public Task AnimateProgress(float duration, CancellationToken cancellation) => countProgress.Animate(duration, cancellation);

    protected override void OnSetup(int start, int end, int required) => countProgress.Begin(start, end, required);
}
