#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Table;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotNextObjectiveRewardPresenter : Presenter<tc_crown_reward, ReadOnlyReactiveProperty<int>>
{
    [Part]
    private readonly TextSetter? captionTextSetter;

    [Part]
    private readonly ItemImageSetter? itemImageSetterSmall;

    [Part]
    private readonly ItemImageSetter? itemImageSetterBig;

    [Part]
    private readonly BandIconSetter? bandIconSetterSmall;

    [Part]
    private readonly BandIconSetter? bandIconSetterBig;

    [Part]
    private readonly PositionByRateSetter? positionByRateSetter;

    protected override void OnSetup(tc_crown_reward tc_crown_reward, ReadOnlyReactiveProperty<int> value) =>
        throw new NotImplementedException();
}
