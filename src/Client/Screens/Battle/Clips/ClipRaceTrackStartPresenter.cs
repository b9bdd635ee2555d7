namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>How long a race or a tug of war takes.</summary>
[ResourceKey("Clip_Race_Track_Start")]
public sealed class ClipRaceTrackStartPresenter : Presenter<int>
{
    [Part]
    private readonly TextSetterForTime textSetter = null!;

    protected override void OnSetup(int totalTimeSec) => textSetter.SetText(totalTimeSec);
}
