#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class ButtonShortTermRacePresenter : Presenter<IShortTermRaceModel>
{
    [Part]
    private readonly Button? button;

    [Part]
    private readonly StateActivator stateActivator = null!;

    [Part]
    private readonly ShortTermRaceRankSetter? shortTermRaceRankSetter;

    [Part]
    private readonly TextSetter? messageText;

    [Part]
    private readonly TextSetterForTime? timeText;

    [Part]
    private readonly Animator? feedbackAnimator;

    [Part]
    private readonly SceneObject? noticeRoot;

    [Part]
    private readonly TextSetter? noticeText;

    [Part]
    private readonly Image[] noticeImages = [];

    [Part]
    private readonly SceneObject? nearEndTimeEffect;

    protected override void OnSetup(IShortTermRaceModel shortTermRaceModel) => throw new NotImplementedException();
}
