namespace Vorn.Tiel.UI.Control;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Lets a whole part give way to the finger, besides what its button does by itself.</summary>
[JoinsParts("button")]
public sealed class ButtonScaler : Component, IPressTarget
{
    private const float Pressed = 0.95f;

    private float atRest;
    private Tween way;

    void IPressTarget.OnPress(in PointerEvent at) => Scale(Pressed);

    void IPressTarget.OnPressMove(in PointerEvent at, bool isOver) { }

    void IPressTarget.OnRelease(in PointerEvent at, bool isOver) => Scale(1);

    void IPressTarget.OnPressCancel() => Scale(1);

    protected override void OnWake() => atRest = Area.Scale;

    protected override void OnDisable()
    {
        way.Kill();
        Area.Scale = atRest;
    }

    private void Scale(float to)
    {
        way.Kill();
        way = Area.ScaleTo(atRest * to, Movement.PressSeconds).Eased(Ease.Press).InRealTime();
    }
}
