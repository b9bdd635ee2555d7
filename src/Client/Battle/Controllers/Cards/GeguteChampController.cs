namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Stands on a field of its own, of which several equal ones in a line are worth more.</summary>
public sealed class GeguteChampController : UnitController
{
    private readonly ReactiveProperty<int> uniqueProperty = new();
    private string shown = "";

    /// <summary>Held, one for each kind of field.</summary>
    public string[] FloorVfxIds { get; init; } = [];

    /// <summary>Played when the unit has become a joker.</summary>
    public string ChangeToJokerSkillVfxName { get; init; } = "";

    public string SwitchBeginVfx { get; init; } = "";

    public override void Begin()
    {
        base.Begin();
        UntilEnd(uniqueProperty, ShowFloor);
        WithData(() =>
        {
            if (Data!.StateReason == UnitStateReason.ChangeGeguteChampToJoker)
                Play(ChangeToJokerSkillVfxName);
        });
    }

    public override void OnTick(int tick, IHREntity entity) => uniqueProperty.Value = Data?.UniqueProperty ?? 0;

    public override void OnNotify(NotifyEvent notifyEvent)
    {
        if (notifyEvent == NotifyEvent.SwitchBegin && Data?.StateReason == UnitStateReason.SwitchSrc)
            Play(SwitchBeginVfx);
    }

    public override void End()
    {
        uniqueProperty.Value = 0;
        base.End();
    }

    private void ShowFloor(int kind)
    {
        Hold(shown, false);
        shown = kind >= 1 && kind <= FloorVfxIds.Length ? FloorVfxIds[kind - 1] : "";
        Hold(shown, true);
    }
}
