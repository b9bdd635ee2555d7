namespace Vorn.Tiel.HostRender.Controller;

using SkiaSharp;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.UI;

/// <summary>Brings mana as it goes.</summary>
public sealed class ThisBeController() : ScheduleController<ScheduleExpireAction>(HostMsgType.ScheduleExpireAction)
{
    public string IncreaseManaVfxId { get; init; } = "";

    protected override void OnSchedule(ScheduleExpireAction schedule)
    {
        if (schedule.CellIndex != Unit!.Cell?.CellIndex || schedule.ExpireActionType != (int)ExpireActionType.IncreaseMana)
            return;

        Hold(IncreaseManaVfxId, true);
        FloatingPresenterFactory.ShowFloatingUI<ManaObtainPresenter, int, SKColor>(
            Transform,
            Unit.FloatingUIOffset,
            schedule.ExpireActionArg,
            SKColors.White,
            Unit.ExtraInfo
        );
    }
}

/// <summary>Costs mana as it goes; the board says how much.</summary>
public sealed class DorozBoxController() : ScheduleController<ScheduleExpireAction>(HostMsgType.ScheduleExpireAction)
{
    public string ManaBurnVfxId { get; init; } = "";

    protected override void OnSchedule(ScheduleExpireAction schedule)
    {
        if (schedule.CellIndex == Unit!.Cell?.CellIndex && schedule.ExpireActionType == (int)ExpireActionType.ManaBurn)
            Hold(ManaBurnVfxId, true);
    }
}
