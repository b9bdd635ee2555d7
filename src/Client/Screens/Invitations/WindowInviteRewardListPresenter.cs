namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>All that inviting players brings: to those who invite, and to those who come.</summary>
[ResourceKey("Window_Invite_Reward_List")]
public sealed class WindowInviteRewardListPresenter : Presenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Inject]
    private readonly RewardTooltipHandler rewardTooltipHandler = null!;

    [Part]
    private readonly SceneObject hostCountRewardRoot = null!;

    [Part]
    private readonly SceneObject hostEntryRewardRoot = null!;

    [Part]
    private readonly SceneObject entryRewardRoot = null!;

    protected override void OnSetup() => ShowAll(Showing).FireAndForget();

    private async Task ShowAll(CancellationToken showing)
    {
        var counts = tableFacade.GetTable<TableInvHostReward>().OrderBy(static row => row.entry_cnt);
        var bands = tableFacade.GetTable<TableInvEntryReward>().OrderBy(static row => row.id_band).ToArray();
        await Show(
            hostCountRewardRoot,
            counts.Select(static row => (row.id_item, row.cnt, SlotInviteCountPresenter.GetCaption(row.entry_cnt))),
            showing
        );
        await Show(hostEntryRewardRoot, bands.Select(row => (row.host_id_item, row.host_cnt, GetBand(row.id_band))), showing);
        await Show(entryRewardRoot, bands.Select(row => (row.id_item, row.cnt, GetBand(row.id_band))), showing);
    }

    private TextSetter.Setter GetBand(int id) => tableFacade.GetBandTextSetter(id) ?? TextSetter.FromRawText("");

    private async Task Show(
        SceneObject root,
        IEnumerable<(int Item, int Count, TextSetter.Setter Caption)> rewards,
        CancellationToken showing
    )
    {
        foreach (var (item, count, caption) in rewards.Where(static reward => reward.Item > 0))
            if (await poolingPresenterFactory.Create<SlotRewardWithTextPresenter>(root.Transform, showing) is { } slot)
                slot.ReturnToPoolOnHide(poolingPresenterFactory)
                    .HideOnHide(this)
                    .Show(item, count, caption, _ => Explain(slot, item, count));
    }

    private Observable<Unit> Explain(PresenterBase slot, int item, int count) =>
        rewardTooltipHandler.Show(slot.Transform, EAnchorEdge.Top, item, count).ToObservable().AsUnitObservable();
}
