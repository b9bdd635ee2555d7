#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotQuestRewardPresenter : Presenter<IQuestRewardPresenterModel>
{
    [Part]
    private readonly float slot;

    [Part]
    private readonly Button button = null!;

    [Part]
    private readonly StateActivator slotActivator = null!;

    [Part]
    private readonly ItemCategoryActivator itemActivator = null!;

    [Part]
    private readonly Image cardImage = null!;

    [Part]
    private readonly Label cardCountText = null!;

    [Part]
    private readonly Image gameCoinImage = null!;

    [Part]
    private readonly Label gameCoinCountText = null!;

    [Part]
    private readonly Image boxImage = null!;

    [Part]
    private readonly Image? runeImage;

    [Part]
    private readonly Label? runeCountText;

    [Part]
    private readonly Label pointText = null!;

    [Part]
    private readonly TextSetterForTime remainTimeText = null!;

    [Part]
    private readonly Area questIconTransform = null!;

    protected override void OnSetup(IQuestRewardPresenterModel questRewardPresenterModel) => throw new NotImplementedException();
}
