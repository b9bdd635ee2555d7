namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The same for a card as it was before, and the copies that are added to it.</summary>
[JoinsParts("Progress")]
public sealed class CardProgressPresenter : Presenter<CardInfo, int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly CountProgress countProgress = null!;

    /// <inheritdoc cref="CountProgress.Animate"/>
    public Task AnimateProgress(float duration, CancellationToken cancellation) => countProgress.Animate(duration, cancellation);

    protected override void OnSetup(CardInfo card, int added)
    {
        var grade = tableFacade.GetTable<TableCard>()[card.Id].grade;
        var required =
            tableFacade.GetTable<TableCardLv>().GetValue(grade, card.Level.Value + 1, false)?.req_card ?? CountProgress.NoNextLevel;
        countProgress.Begin(card.Count.Value, card.Count.Value + added, required);
    }
}
