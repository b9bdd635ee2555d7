namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>How long it takes until the host ends a battle that goes on for too long.</summary>
public sealed class ClipForceStopPresenter : Presenter<ReadOnlyReactiveProperty<int>>
{
    [Part]
    private readonly TextSetterForTime timeText = null!;

    protected override void OnSetup(ReadOnlyReactiveProperty<int> currentTick) =>
        currentTick.Subscribe(timeText, static (tick, text) => text.SetText(GetSecondsLeft(tick))).DisposeOnHide(this);

    private static int GetSecondsLeft(int tick) => (int)HrUtility.GetSecondsFromTick(ConstCommon.force_stop_tick - tick);
}
