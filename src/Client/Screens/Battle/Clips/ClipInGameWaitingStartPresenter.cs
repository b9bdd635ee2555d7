namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Host.Enum;

/// <summary>The host hasn't begun yet.</summary>
[ResourceKey("Clip_InGame_Waiting_Start")]
public sealed class ClipInGameWaitingStartPresenter : Presenter<ReadOnlyReactiveProperty<GameState>>
{
    protected override void OnSetup(ReadOnlyReactiveProperty<GameState> hostState) =>
        hostState.Where(static state => state != GameState.Waiting).Subscribe(this, static (_, clip) => clip.Hide()).DisposeOnHide(this);
}
