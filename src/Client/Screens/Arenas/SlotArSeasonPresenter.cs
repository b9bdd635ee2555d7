namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>How long the season lasts. Below it crowns are kept, above it they are won anew each season.</summary>
public sealed class SlotArSeasonPresenter : Presenter<ReadOnlyReactiveProperty<bool>?>
{
    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Part]
    private readonly TextSetterForTime? seasonEndTimeText;

    [Part]
    private readonly CanvasGroup? canvasGroup;

    /// <param name="isCovered">While another one lies over the list in its place; none for that other one.</param>
    protected override void OnSetup(ReadOnlyReactiveProperty<bool>? isCovered)
    {
        seasonModel
            .SeasonEndTime.Select(timeModel.SecondsUntil)
            .Switch()
            .Subscribe(left => seasonEndTimeText?.SetText(left))
            .DisposeOnHide(this);
        if (canvasGroup != null)
            isCovered?.Subscribe(covered => canvasGroup.Alpha = covered ? 0 : 1).DisposeOnHide(this);
    }
}
