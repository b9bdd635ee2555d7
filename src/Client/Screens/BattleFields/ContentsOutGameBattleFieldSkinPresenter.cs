namespace Vorn.Tiel.UI;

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

/// <summary>
/// The skins of the battlefield that the player has, and those of the season. The one chosen last becomes theirs when they leave; a tap on one
/// that they lack leads to where it can be earned.
/// </summary>
public sealed class ContentsOutGameBattleFieldSkinPresenter : Presenter
{
    private readonly List<SlotBattleFieldSkinPresenter> slots = [];
    private int selectedSkinId;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IBattleFieldSkinModel battleFieldSkinModel = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly INewContentsModel newContentsModel = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Area slotNode = null!;

    [Part]
    private readonly SceneObject lockedTitle = null!;

    [Part]
    private readonly Area lockedNode = null!;

    /// <summary>Says that the player has chosen none.</summary>
    [Part]
    private readonly SceneObject plainText = null!;

    [Part]
    private readonly BattleSkinPicture skinImage = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    protected override void OnSetup()
    {
        battleFieldSkinModel.OnCollectSkin.Subscribe(this, static (id, page) => page.Collect(id)).DisposeOnHide(this);
        navigationOutGameModel
            .SelectedType.Where(static type => type != ENavigationType.Deck)
            .Subscribe(this, static (_, page) => page.Leave())
            .DisposeOnHide(this);
        var used = battleFieldSkinModel.SkinId.CurrentValue;
        plainText.SetActive(used == 0);
        Preview(tableFacade.GetTable<TableBattleSkin>().GetValue(used, false));
        MakeSlots(Showing).FireAndForget();
    }

    protected override void OnHide()
    {
        slots.Clear();
        Leave();
    }

    private async Task MakeSlots(CancellationToken showing)
    {
        var skins = tableFacade
            .GetTable<TableBattleSkin>()
            .Select(static row => row.id_battle_skin)
            .Where(id => IsOwned(id) || tableFacade.GetTable<TableBattleSkin>()[id].season == seasonModel.SeasonId.CurrentValue)
            .OrderByDescending(IsOwned)
            .ThenBy(static id => id);
        foreach (var id in skins.ToArray())
        {
            var place = IsOwned(id) ? slotNode : lockedNode;
            if (await poolingPresenterFactory.Create<SlotBattleFieldSkinPresenter>(place, showing) is not { } slot)
                continue;

            slot.ReturnToPoolOnHide(poolingPresenterFactory).HideOnHide(this);
            slot.Show(id, false, IsOwned(id), battleFieldSkinModel.SkinId.CurrentValue == id, OnSelectedSkin);
            slots.Add(slot);
            if (slot.Object.GetComponentInChildren<SlotNotiSetter>() is not { } badge)
                continue;

            badge.BindTo(ENotiWithParamType.IsNewlyAcquiredUnreadBattleSkinId, id).DisposeOnHide(slot);
            badge.BindTo(ENotiWithParamType.IsNewlyUpdatedUnreadBattleSkinId, id).DisposeOnHide(slot);
        }

        lockedTitle.SetActive(lockedNode.ChildCount > 0);
    }

    /// <summary>The page stays while the player earns a skin elsewhere.</summary>
    private void Collect(int skinId)
    {
        if (slots.Find(slot => slot.SkinId == skinId) is not { } slot)
            return;

        slot.SetOwn(true);
        slot.Transform.SetParent(slotNode, false);
        lockedTitle.SetActive(lockedNode.ChildCount > 0);
    }

    private bool IsOwned(int id) => battleFieldSkinModel.IsOwnedBattleSkin(id);

    private void OnSelectedSkin(int skinId)
    {
        if (tableFacade.GetTable<TableBattleSkin>().GetValue(skinId, false) is not { } skin)
        {
            Log.Error($"-76210|Not found tc_battle_skin ({skinId}).");
            return;
        }

        newContentsModel.ReadAcquiredBattleSkin(skinId);
        newContentsModel.ReadUpdatedBattleSkin(skinId);
        if (!IsOwned(skinId))
        {
            LeadTo(skin).FireAndForget();
            return;
        }

        Preview(skin);
        selectedSkinId = skinId;
        MarkUsed(skinId);
    }

    private void Preview(tc_battle_skin? skin)
    {
        skinImage.SetActiveIfNotNull(skin != null);
        titleText.SetActiveIfNotNull(skin != null);
        if (skin is null)
            return;

        skinImage.Show(skin);
        titleText.SetText(skin.sid_name);
    }

    /// <summary>Opens what the skin can be earned with. One that is earned elsewhere is shown large instead.</summary>
    private async Task LeadTo(tc_battle_skin skin)
    {
        switch (skin.content_key)
        {
            case "dorozpass":
                navigationOutGameModel.RequestSelect(ENavigationType.Battle);
                var target = new DorozPassForceScrollToBattleSkinId(tableFacade, seasonModel, skin.id_battle_skin);
                await rootCanvasPresenterFactory.Open<WindowDorozPassPresenter>(window => window.Show(target));
                break;
            case "season_attendance":
                var season = seasonModel.SeasonId.CurrentValue;
                if (tableFacade.GetTable<TableSeasonAttendance>().GetValue(season, false) is not { } row)
                {
                    Log.Error($"-76343|Not exist tc_season_attendance.({season})");
                    break;
                }

                navigationOutGameModel.RequestSelect(ENavigationType.Battle);
                await rootCanvasPresenterFactory.Open<WindowSeasonAttendanceEventPresenter>(window => window.Show(row));
                break;
            default:
                Preview(skin);
                break;
        }
    }

    private void MarkUsed(int skinId)
    {
        plainText.SetActive(skinId == 0);
        foreach (var slot in slots)
            slot.SetUse(slot.SkinId == skinId);
    }

    private void Leave()
    {
        newContentsModel.ReadBattleSkins();
        Sync().FireAndForget();
    }

    private async Task Sync()
    {
        if (
            selectedSkinId > 0
            && selectedSkinId != battleFieldSkinModel.SkinId.CurrentValue
            && !await battleFieldSkinModel.RequestSetBattleSkin(selectedSkinId)
        )
            MarkUsed(battleFieldSkinModel.SkinId.CurrentValue);
    }

    /// <summary>The tier of the season's pass that brings a skin, with the pass or without it, if there is one.</summary>
    internal sealed class DorozPassForceScrollToBattleSkinId(TableFacade tables, ISeasonModel season, int battleSkinId)
        : IDorozPassTierListForceScrollTo
    {
        private readonly int tier = Enumerable
            .Range(1, DorozPassUtility.MaxDorozPassPlusTier)
            .FirstOrDefault(tier =>
                tables.GetTable<TableSoulReward>().GetValueOrDefault(season.SeasonId.CurrentValue, tier) is { } row
                && (row.free_id_item == battleSkinId || row.pass_id_item == battleSkinId)
            );

        public bool TryGetTier(out int found) => (found = tier) > 0;
    }
}
