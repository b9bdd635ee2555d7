namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>What an arena or a league brings: its boxes, and the cards that clan members may ask for and give there.</summary>
[ResourceKey("Window_Arena_Detail_Info")]
public sealed class WindowArenaDetailInfoPresenter : Presenter<tc_band>
{
    private const string CardIcon = "Icon_Card_Grade_01";
    private const string RuneIcon = "Icon_Rune_Type_01";

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Part]
    private readonly BandImageSetter bandImageSetter = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextSetter bandText = null!;

    /// <summary>Boxes open faster for a while after the first steps into it.</summary>
    [Part]
    private readonly SceneObject? boostRoot;

    [Part]
    private readonly TextSetter? boostTitleText;

    [Part]
    private readonly BoxInfo[] boxInfos = [];

    [Part]
    private readonly SlotGetCardGradeAndCountPresenter[] requestCardCountPresenters = [];

    [Part]
    private readonly SlotGetCardGradeAndCountPresenter[] supportCardCountPresenters = [];

    protected override void OnSetup(tc_band band)
    {
        bandImageSetter.SetBandImage(band.id_band);
        titleText.SetText(band.sid_name);
        bandText.Set(tableFacade.GetBandTextSetter(band.id_band));
        boostRoot.SetActiveIfNotNull(ArenaModel.IsEnableBoostReward(band.id_band));
        boostTitleText.SetTextIfNotNull(band.IsLeague() ? "arena_unlock_reward_2" : "arena_unlock_reward_1");
        foreach (var box in boxInfos)
        {
            box.BoxRoot.SetActive(box.IsIn(band.id_band));
            if (box.IsIn(band.id_band))
                Show(box, tableFacade.GetTable<TableReward>().GetRewardItemId(box.RewardId, band.arena));
        }

        if (tableFacade.GetTable<TableArena>().GetValue(band.arena, false) is not { } arena)
        {
            Log.Error($"-76256|not exist tcArena. bandId:{band.id_band}, arena:{band.arena}");
            return;
        }

        Show(requestCardCountPresenters, arena.card_request_1, arena.card_request_2);
        Show(supportCardCountPresenters, arena.card_donate_1, arena.card_donate_2);
    }

    private static int CountRunes(tc_box box) =>
        box.rune_type_cnt_0 > 0 ? box.rune_type_cnt_0 : box.rune_type_cnt_1 + box.rune_type_cnt_2 + box.rune_type_cnt_3;

    private void Show(BoxInfo place, int boxId)
    {
        place.ItemImageSetter.SetItemImage(boxId);
        if (tableFacade.GetBox(boxId) is { } box && (box.card_total > 0 || CountRunes(box) > 0))
        {
            var hasCards = box.card_total > 0;
            place.RewardIcon.SetImage(hasCards ? CardIcon : RuneIcon);
            place.CountText.SetCount(hasCards ? box.card_total : CountRunes(box), EIntToStringFormat.XNumber);
        }

        place
            .TooltipTrigger.OnShowAsObservable()
            .Subscribe(at =>
                tooltipManager
                    .Show<TooltipBoxInfoPresenter>(at, tooltip => tooltip.Show(boxId, seasonModel.Strike.CurrentValue), this)
                    .FireAndForget()
            )
            .DisposeOnHide(this);
    }

    /// <param name="counts">Common cards, then rare ones.</param>
    private void Show(SlotGetCardGradeAndCountPresenter[] slots, params int[] counts)
    {
        for (var i = 0; i < slots.Length; i++)
            slots[i].HideOnHide(this).Show(ECardGrade.Common + i, counts[i]);
    }

    /// <summary>One of the kinds of boxes that the arena has.</summary>
    private sealed class BoxInfo
    {
        [Part]
        private readonly SceneObject boxRoot = null!;

        /// <summary>Whether only some arenas and leagues have it: those from the first to the last of these bands.</summary>
        [Part]
        private readonly bool applyBandRange = false;

        [Part]
        private readonly int minBandId = 0;

        [Part]
        private readonly int maxBandId = 0;

        /// <summary>Names the box of each arena.</summary>
        [Part]
        private readonly int rewardId = 0;

        [Part]
        private readonly ItemImageSetter itemImageSetter = null!;

        /// <summary>Whether it holds cards or runes.</summary>
        [Part]
        private readonly ImageSetter rewardIcon = null!;

        [Part]
        private readonly Label countText = null!;

        [Part]
        private readonly TooltipTrigger tooltipTrigger = null!;

        public SceneObject BoxRoot => boxRoot;

        public int RewardId => rewardId;

        public ItemImageSetter ItemImageSetter => itemImageSetter;

        public ImageSetter RewardIcon => rewardIcon;

        public Label CountText => countText;

        public TooltipTrigger TooltipTrigger => tooltipTrigger;

        public bool IsIn(int bandId) => !applyBandRange || (minBandId <= bandId && bandId <= maxBandId);
    }
}
