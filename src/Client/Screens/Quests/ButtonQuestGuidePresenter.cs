#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class ButtonQuestGuidePresenter : Presenter
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly Button? button;

    [Part]
    private readonly BarImageScaler? progressBar;

    [Part]
    private readonly SceneObject? progressFullRoot;

    [Part]
    private readonly Label? progressText;

    [Part]
    private readonly QuestGuideRewardPresenter? rewardPresenter;

    [Part]
    private readonly ObjectGroup? phase1Group;

    [Part]
    private readonly ObjectGroup? phase2Group;

    protected override void OnSetup() => throw new NotImplementedException();
}
