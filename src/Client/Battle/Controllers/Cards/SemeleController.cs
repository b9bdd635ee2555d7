namespace Vorn.Tiel.HostRender.Controller;

using Vorn.Tiel.Host.Enum;

/// <summary>Shows that the unit begins to change places with another.</summary>
public sealed class SemeleController : UnitController
{
    public string SwitchBeginVfx { get; init; } = "";

    public override void OnNotify(NotifyEvent notifyEvent)
    {
        if (notifyEvent == NotifyEvent.SwitchBegin && Data?.StateReason == UnitStateReason.SwitchSrc)
            Play(SwitchBeginVfx);
    }
}
