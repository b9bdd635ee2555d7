namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;

/// <summary>
/// Hides the presenter that it stands on or in: at a tap on its button, or without one, on its own ground. On a window that is
/// the dark page around the sheet.
/// </summary>
public sealed class HideOnClick : Component, IPressTarget, IClickTarget
{
    private bool isOwnGround;

    /// <summary>What a tap does, also without one.</summary>
    public void Click() => Object.GetComponentInParent<PresenterBase>()?.Hide();

    void IPressTarget.OnPress(in PointerEvent at) => isOwnGround = Stage.Pointer.PressedGraphic?.Object == Object;

    void IPressTarget.OnRelease(in PointerEvent at, bool isOver)
    {
        if (!isOver || !isOwnGround || Object.GetComponent<Button>() != null)
            return;

        Stage.Pointer.PlaySound?.Invoke("back");
        Click();
    }

    void IPressTarget.OnPressCancel() => isOwnGround = false;

    protected override void OnWake()
    {
        Object.GetComponent<Button>()?.OnClick.Subscribe(this, static (_, h) => h.Click());
        if (Object.GetComponent<Graphic>() is { } ground)
            ground.TakesPointer = true; // otherwise no finger reaches it
    }
}
