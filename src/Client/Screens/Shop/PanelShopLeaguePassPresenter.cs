#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class PanelShopLeaguePassPresenter : Presenter
{
    [Part]
    private readonly Button button = null!;

    [Part]
    private readonly TextSetter? productNameText;

    [Part]
    private readonly ImageSetter imageSetter = null!;

    [Part]
    private readonly StateActivator valueStateActivator = null!;

    [Part]
    private readonly Label? valueText;

    [Part]
    private readonly SlotShopPricePresenter? shopPricePresenter;

    [Part]
    private readonly SceneObject? applyRoot;

    [Part]
    private readonly SceneObject? promotionMessageRoot;

    [Part]
    private readonly TextSetter? promotionMessageText;

    [Part]
    private readonly SceneObject? rewardRoot;

    [Part]
    private readonly SceneObject? lockRewardRoot;

    [Part]
    private readonly TextSetter? rewardText;

    [Part]
    private readonly SlotRewardPresenter rewardPresenter = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
