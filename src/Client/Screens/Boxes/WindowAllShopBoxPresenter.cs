namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>All boxes that the game sells or gives, as they are in one arena or another.</summary>
[ResourceKey("Window_Shop_Box_Probability")]
public sealed class WindowAllShopBoxPresenter : WindowPresenter
{
    private const int AnyArena = 99;

    /// <summary>Ends with the choice of another arena.</summary>
    private readonly SerialDisposable slots = new();

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Part]
    private readonly PrevNextIntView changeArenaView = null!;

    [Part]
    private readonly TextSetter arenaText = null!;

    [Part]
    private readonly SceneObject slotNode = null!;

    protected override void OnSetup()
    {
        changeArenaView.SetValue(Math.Max(1, seasonModel.Arena.CurrentValue));
        changeArenaView.Value.Subscribe(ResetBoxSlot).DisposeOnHide(this);
    }

    protected override void OnHide()
    {
        base.OnHide();
        slots.Disposable = null;
    }

    private void ResetBoxSlot(int arena)
    {
        arenaText.SetArena(arena);
        var boxes = tableFacade.GetTable<TableBox>();
        int[] ids =
        [
            .. tableFacade
                .GetIntValues("box_prob_list")
                .Select(type =>
                    boxes.FirstOrDefault(b => b.box_type == type && b.hide_prob == 0 && (b.arena == arena || b.arena == AnyArena))
                )
                .OfType<tc_box>()
                .Select(static box => box.id_box),
        ];
        var shown = new CompositeDisposable();
        slots.Disposable = shown;
        Fill(ids, shown, Showing).FireAndForget();
    }

    private async Task Fill(IEnumerable<int> boxIds, CompositeDisposable shown, CancellationToken showing)
    {
        foreach (var id in boxIds)
        {
            if (await poolingPresenterFactory.Create<SlotProbabilityBoxPresenter>(slotNode.Transform, showing) is not { } slot)
                continue;

            slot.ReturnToPoolOnHide(poolingPresenterFactory).HideOnDispose(shown).Show(id);
        }
    }
}
