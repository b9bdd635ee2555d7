namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Who came by the player's invitations. As long as there is nobody, it shows what their ways up would bring.</summary>
public sealed class WindowInviteEntryListPresenter : Presenter
{
    private const int PageCellCount = 30;

    /// <summary>Whose pages the player has looked at.</summary>
    private readonly HashSet<int> seen = [];

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IInviteEntryModel inviteEntryModel = null!;

    [Inject]
    private readonly RewardTooltipHandler rewardTooltipHandler = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SceneObject emptyRoot = null!;

    [Part]
    private readonly SlotRewardWithTextPresenter[] entryRewardPresenters = [];

    protected override void OnSetup()
    {
        dataProvider.Bind<SlotInviteEntryPresenter, EntryRow>(this, ShowEntry);
        PresenterUtility.ShowWithModels(
            entryRewardPresenters,
            tableFacade.GetTable<TableInvEntryReward>().Where(static row => row.host_id_item > 0).OrderBy(static row => row.id_band),
            ShowReward
        );
        inviteEntryModel
            .InviteEntryCount.AsUnitObservable()
            .OncePerFrame()
            .Subscribe(this, static (_, panel) => panel.List())
            .DisposeOnHide(this);
    }

    /// <summary>First those with something to take, then those on their way, then those who have brought all.</summary>
    private void List()
    {
        var rows = dataProvider.CellDataInfos;
        rows.Clear();
        rows.AddRange(
            inviteEntryModel
                .InviteEntryInfos.OrderBy(static entry =>
                    entry.ReceivableRewardCount.CurrentValue > 0 ? 0
                    : entry.AllReceived.CurrentValue ? 2
                    : 1
                )
                .ThenByDescending(static entry => entry.BandId.CurrentValue)
                .ThenByDescending(static entry => entry.UserId)
                .Select(static (entry, place) => new EntryRow(entry, place / PageCellCount))
        );
        dataProvider.Refresh().FireAndForget();
        emptyRoot.SetActive(rows.Count == 0);
    }

    /// <summary>Who they are is asked page by page, and again for the pages seen before: what is known of them may be old.</summary>
    private void ShowEntry(SlotInviteEntryPresenter slot, EntryRow row)
    {
        slot.Show(row.Entry);
        seen.UnionWith(
            dataProvider.CellDataInfos.OfType<EntryRow>().Where(other => other.Page == row.Page).Select(static other => other.Entry.UserId)
        );
        inviteEntryModel.RequestInviteProfile(seen).FireAndForget();
    }

    private void ShowReward(SlotRewardWithTextPresenter slot, tc_inv_entry_reward row) =>
        slot.HideOnHide(this)
            .Show(
                row.host_id_item,
                row.host_cnt,
                tableFacade.GetBandTextSetter(row.id_band) ?? TextSetter.FromRawText(""),
                _ =>
                    rewardTooltipHandler
                        .Show(slot.Transform, EAnchorEdge.Top, row.host_id_item, row.host_cnt)
                        .ToObservable()
                        .AsUnitObservable()
            );

    private sealed class EntryRow(IInviteEntryInfo entry, int page) : CellDataInfo
    {
        public override string Identifier => "slot";

        public IInviteEntryInfo Entry => entry;

        public int Page => page;
    }
}
