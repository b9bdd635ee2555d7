namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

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

    /// <summary>Nothing is said of jokers that the player has none of.</summary>
    [Part]
    private readonly SceneObject ownedRoot = null!;

    protected override void OnSetup() =>
        jokerCardModel.GetCount(grade).Subscribe(this, static (count, bar) => bar.ShowCount(count)).DisposeOnHide(this);

    private void ShowCount(int count)
    {
        ownedRoot.SetActive(count > 0);
        countText.Text = Numerals.Write(count);
    }
}
