#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class ClipRewardRandomDraftRuneActor : ClipRewardRuneActor
{
    [Part]
    private readonly Button[] runeButtons = [];

    [Part]
    private readonly SlotRuneRewardPresenter[] runePresenters = [];

    [Part]
    private readonly ClipProgressPresenter[] progressPresenters = [];

    [Part]
    private readonly SceneObject[] lockedGaugeRoots = [];

    [Part]
    private readonly Label[] lockedGaugeCountText = [];

    [Part]
    private readonly Button[] runeInfoButtons = [];

    [Part]
    private readonly SceneObject[] runeNewMarks = [];
}
