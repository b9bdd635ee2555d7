namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A player who came by an invitation, and the rewards for the bands that they reach.</summary>
public sealed class SlotInviteEntryPresenter : Presenter<IInviteEntryInfo>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IInviteEntryModel inviteEntryModel = null!;

    [Inject]
    private readonly InviteRewardClaim inviteRewardClaim = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly SceneObject profileRoot = null!;

    [Part]
    private readonly SceneObject loadingRoot = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly CrownIconSetter crownIconSetter = null!;

    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly ClanImageSetter clanImageSetter = null!;

    [Part]
    private readonly TextSetter clanNameText = null!;

    /// <summary>Covers a row that has given all it had.</summary>
    [Part]
    private readonly SceneObject inActiveRoot = null!;

    /// <summary>The lowest band first.</summary>
    [Part]
    private readonly Reward[] rewards = [];

    protected override void OnSetup(IInviteEntryInfo entry)
    {
        this.OpenProfileOnClick(rootCanvasPresenterFactory, entry.UserId);
        entry.ProfileState.Subscribe(state => ShowProfile(entry, state)).DisposeOnHide(this);
        entry.AllReceived.Subscribe(inActiveRoot, static (all, mark) => mark.SetActive(all)).DisposeOnHide(this);
        PresenterUtility.ShowElementWithModel(
            rewards,
            entry.RewardInfos,
            (slot, reward) => Show(slot, entry, reward),
            static slot => slot.Root.SetActive(false)
        );
    }

    private void ShowProfile(IInviteEntryInfo entry, EProfileState state)
    {
        loadingRoot.SetActive(state == EProfileState.FirstLoading);
        profileRoot.SetActive(entry.SimpleProfile is not null);
        if (entry.SimpleProfile is not { } profile)
            return;

        cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, profile.CardId, false);
        nickNameSetter.Set(profile.Nick ?? "", profile.PassSeason > 0 && profile.PassSeason == seasonModel.SeasonId.CurrentValue);
        crownIconSetter.SetCrownIcon(entry.UserId);
        crownText.SetCount(profile.Crown, EIntToStringFormat.Number);
        clanImageSetter.SetActiveIfNotNull(profile.ClanMark > 0);
        clanImageSetter.SetClanMark(profile.ClanMark);
        clanNameText.Set(ClanTexts.FromClanName(profile.ClanName));
    }

    private void Show(Reward slot, IInviteEntryInfo entry, InviteEntryRewardInfo reward)
    {
        var row = reward.TcInvEntryReward;
        var item = new ItemInfo(row.host_id_item, row.host_cnt);
        slot.Root.SetActive(true);
        slot.BandText.Set(tableFacade.GetBandTextSetter(row.id_band));
        slot.Item.HideOnHide(this)
            .Show(
                item,
                reward.ReceiveState.Select(static state => state == EReceiveState.Receivable),
                reward.ReceiveState.Select(static state => state == EReceiveState.Received)
            );
        entry.BandId.Subscribe(band => slot.LockRoot.SetActive(band < row.id_band)).DisposeOnHide(this);
        slot.Item.BindToOnClick(() => Take(slot, entry, reward, item)).DisposeOnHide(this);
    }

    private Task Take(Reward slot, IInviteEntryInfo entry, InviteEntryRewardInfo reward, ItemInfo item) =>
        inviteRewardClaim.Take(
            slot.Item,
            item,
            reward.ReceiveState.CurrentValue == EReceiveState.Receivable,
            () => inviteEntryModel.RequestInviteHostReward(entry.UserId, reward.TcInvEntryReward.id_band)
        );

    private sealed class Reward
    {
        [Part]
        private readonly SceneObject root = null!;

        [Part]
        private readonly SlotRewardEmphasisPresenter item = null!;

        [Part]
        private readonly SceneObject lockRoot = null!;

        [Part]
        private readonly TextSetter bandText = null!;

        public SceneObject Root => root;

        public SlotRewardEmphasisPresenter Item => item;

        public SceneObject LockRoot => lockRoot;

        public TextSetter BandText => bandText;
    }
}
