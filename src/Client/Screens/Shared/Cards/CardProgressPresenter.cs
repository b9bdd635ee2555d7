namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>The same for a card as it was before, and the copies that are added to it.</summary>
[JoinsParts("Progress")]
public sealed class CardProgressPresenter : Presenter<CardInfo, int>
{
    private (int Start, int End, int Required) counts;

    [Inject]
    private readonly TableFacade tableFacade = null!;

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

    protected override void OnSetup(CardInfo card, int added)
    {
        int grade = tableFacade.GetTable<TableCard>()[card.Id].grade;
        int required =
            tableFacade.GetTable<TableCardLv>().GetValue(grade, card.Level.Value + 1, false)?.req_card ?? CountProgress.NoNextLevel;
        counts = (card.Count.Value, card.Count.Value + added, required);
        Progress.Show(counts.Start, counts.Required);
    }
}
