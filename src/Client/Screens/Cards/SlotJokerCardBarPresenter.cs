namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;

/// <summary>How many jokers of one grade the player has.</summary>
public sealed class SlotJokerCardBarPresenter : Presenter
{
    [Inject]
    private readonly JokerCardModel jokerCardModel = null!;

    /// <summary>A setting of the layout: <c>grade=Rare</c>.</summary>
    [Part]
    private readonly ECardGrade grade = ECardGrade.Common;

    [Part]
    private readonly Label countText = null!;

    protected override void OnSetup() =>
        jokerCardModel.GetCount(grade).Subscribe(this, static (count, bar) => bar.countText.Text = $"{count}").DisposeOnHide(this);
}
