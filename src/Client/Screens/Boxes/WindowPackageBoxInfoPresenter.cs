namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>The boxes that are in packages, by their ids.</summary>
[ResourceKey("Window_Shop_Box_Info")]
public sealed class WindowPackageBoxInfoPresenter : WindowPresenter<HashSet<int>>
{
    private const int AnyArena = 99;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    /// <summary>That of the greatest of them.</summary>
    [Part]
    private readonly TextSetter arenaText = null!;

    [Part]
    private readonly SceneObject slotNode = null!;

    protected override void OnSetup(HashSet<int> boxIds)
    {
        arenaText.SetArena(
            boxIds
                .Select(id => tableFacade.GetBox(id)?.arena ?? 0)
                .Where(static arena => arena is > 0 and < AnyArena)
                .DefaultIfEmpty(AnyArena)
                .Max()
        );
        Fill(boxIds, Showing).FireAndForget();
    }

    private async Task Fill(IEnumerable<int> boxIds, CancellationToken showing)
    {
        foreach (var id in boxIds)
            (await poolingPresenterFactory.Create<SlotCardCountInBoxPresenter>(slotNode.Transform, showing))
                ?.ReturnToPoolOnHide(poolingPresenterFactory)
                .HideOnHide(this)
                .Show(id);
    }
}
