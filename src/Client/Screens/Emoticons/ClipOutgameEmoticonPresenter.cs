#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class ClipOutgameEmoticonPresenter : Presenter<int, bool>
{
    [Part]
    private readonly Button? button;

    [Part]
    private readonly Image? idleImage;

    [Part]
    private readonly ClipEmoticonPresenter? clipEmoticonPresenter;

    [Part]
    private readonly bool loop;

    [Part]
    private readonly float minLoopInterval;

    [Part]
    private readonly float maxLoopInterval;

    [Part]
    private readonly bool autoPlay;

    [Part]
    private readonly bool playSound;

    [Part]
    private readonly bool touchPlay;

    protected override void OnSetup(int value, bool isSo) => throw new NotImplementedException();
}
