namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.FX;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>The last seconds before something happens.</summary>
[ResourceKey("Clip_Time")]
public sealed class ClipTimePresenter : Presenter<ReadOnlyReactiveProperty<int>>
{
    [Part]
    private readonly TextSetter textSetter = null!;

    protected override void OnSetup(ReadOnlyReactiveProperty<int> time) =>
        time.DistinctUntilChanged().Subscribe(this, static (left, clip) => clip.Show(left)).DisposeOnHide(this);

    private void Show(int left)
    {
        textSetter.SetRawText($"{left}");
        textSetter.Area.Play(Movement.Enter);
        CommonSFXDefines.Play("count_down");
    }
}
