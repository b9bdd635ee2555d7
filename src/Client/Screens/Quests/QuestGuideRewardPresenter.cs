#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class QuestGuideRewardPresenter : Presenter<int, int, ReadOnlyReactiveProperty<EQuestGuideRewardState>>
{
    [Part]
    private readonly Image? itemImage;

    [Part]
    private readonly Label? itemCountText;

    [Part]
    private readonly Image? cardRewardImage;

    [Part]
    private readonly Label? cardCountText;

    [Part]
    private readonly Image? boxRewardImage;

    [Part]
    private readonly TextSetter? boxNameText;

    [Part]
    private readonly ItemCategoryActivator rewardActivator = null!;

    [Part]
    private readonly StateActivator? stateActivator;

    [Part]
    private readonly GrayScaleController? viewer;

    [Part]
    private readonly Image? runeImage;

    [Part]
    private readonly Label? runeCountText;

    protected override void OnSetup(int value, int value2, ReadOnlyReactiveProperty<EQuestGuideRewardState> questGuideRewardState) =>
        throw new NotImplementedException();
}
