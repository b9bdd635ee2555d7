#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotQuestPointBoxPresenter : Presenter
{
    [Part]
    private readonly Button slotButton = null!;

    [Part]
    private readonly StateActivator slotActivator = null!;

    [Part]
    private readonly TextSetter arenaText = null!;

    [Part]
    private readonly TextSetter boxNameText = null!;

    [Part]
    private readonly BarImageScaler pointProgressBar = null!;

    [Part]
    private readonly SceneObject pointFullRoot = null!;

    [Part]
    private readonly Label pointText = null!;

    [Part]
    private readonly SceneObject boxNode = null!;

    [Part]
    private readonly Area pointCollector = null!;

    [Part]
    private readonly Animator? questPointFeedback;

    [Part]
    private readonly Area tooltipNode = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
