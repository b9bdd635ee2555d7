namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>A new wave.</summary>
[ResourceKey("Clip_Wave")]
public sealed class ClipWavePresenter : Presenter<int>
{
    [Part]
    private readonly TextSetter textSetter = null!;

    protected override void OnSetup(int wave) => textSetter.SetTextFormat("battle_record_result_wave", wave);
}
