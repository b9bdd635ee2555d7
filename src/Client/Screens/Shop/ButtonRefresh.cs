#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[JoinsParts]
public sealed class ButtonRefresh : Component
{
    [Part]
    private readonly Button? adButton;

    [Part]
    private readonly Button? skipButton;

    [Part]
    private readonly StateActivator stateActivator = null!;

    [Part]
    private readonly SceneObject? timerRootObject;

    [Part]
    private readonly TextSetterForTime timeText = null!;

    [Part]
    private readonly GrayScaleController? grayScaleController;

    [Part]
    private readonly SceneObject? countRootObject;

    [Part]
    private readonly TextSetter? countText;
}
