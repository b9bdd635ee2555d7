namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;

public enum EPatchState
{
    None = 0,
    CheckCatalog = 1,
    UpdateCatalog = 2,
    GetDownloadSize = 3,
    Download = 4,
    Complete = 5,
}

/// <summary>Brings the game's pictures and sounds up to date before it begins.</summary>
public interface IPatchProcessor
{
    ReadOnlyReactiveProperty<EPatchState> PatchState { get; }

    /// <summary>From 0 to 1.</summary>
    ReadOnlyReactiveProperty<float> DownloadRate { get; }

    Task StartPatch();
}

/// <summary>All of them come with the game.</summary>
public sealed class PatchProcessor : ModelBase, IPatchProcessor
{
    private readonly ReactiveProperty<EPatchState> patchState = new(EPatchState.None);
    private readonly ReactiveProperty<float> downloadRate = new();

    public ReadOnlyReactiveProperty<EPatchState> PatchState => patchState;

    public ReadOnlyReactiveProperty<float> DownloadRate => downloadRate;

    public Task StartPatch()
    {
        (downloadRate.Value, patchState.Value) = (1, EPatchState.Complete);
        return Task.CompletedTask;
    }

    protected override void OnDispose()
    {
        patchState.Dispose();
        downloadRate.Dispose();
    }
}
