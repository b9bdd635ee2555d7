#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Guide_Quest")]
public sealed class WindowQuestGuidePresenter : WindowPresenter
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly TextTooltip? textTooltip;

    [Part]
    private readonly TextSetter? stepText;

    [Part]
    private readonly Label? questProgressText;

    [Part]
    private readonly QuestGuideStepPresenter? questGuideStepPresenter;

    [Part]
    private readonly Animator? updateAnimator;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SimpleScrollerDataProvider scroller = null!;

    [Part]
    private readonly SceneObject? doingStepMark;

    [Part]
    private readonly ObjectGroup? phase1Roots;

    [Part]
    private readonly ObjectGroup? phase2Roots;

    [Part]
    private readonly SceneObject? dialogueRoot;

    [Part]
    private readonly TextSetter? phaseDialogueText;

    [Part]
    private readonly string[] phase1DialogueSidPool = [];

    [Part]
    private readonly string[] phase2DialogueSidPool = [];

    protected override void OnSetup() => throw new NotImplementedException();
}
