namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A friend: who they are, and whether they are there. Taps belong to the owner of the list.</summary>
[ResourceKey("Slot_Clan_Friend")]
public sealed class SlotFriendPresenter : Presenter<IFriendDataModel>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IFriendModel friendModel = null!;

    [Part]
    private readonly SceneObject favoriteRoot = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly ClanImageSetter clanImageSetter = null!;

    [Part]
    private readonly TextSetter clanNameText = null!;

    [Part]
    private readonly BandIconSetter bandIconSetter = null!;

    [Part]
    private readonly CrownIconSetter crownIconSetter = null!;

    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly StateActivator onlineStateActivator = null!;

    /// <summary>Shows the parts of an <see cref="EFriendInsufficientRaidTokenState"/>.</summary>
    [Part]
    private readonly StateActivator raidTokenState = null!;

    [Part]
    private readonly SlotNotiSetter? newFriend;

    /// <summary>Tells whether the friend can pay for raids, where that matters.</summary>
    public void ShowRaidTokens(IFriendDataModel friend) =>
        friendModel
            .GetInsufficientRaidTokenState(friend.UserId)
            .Subscribe(raidTokenState, static (state, activator) => activator.SetState($"{state}"))
            .DisposeOnHide(this);

    protected override void OnSetup(IFriendDataModel friend)
    {
        friend.Favorite.SubscribeToGameObjectActive(favoriteRoot).DisposeOnHide(this);
        cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, friend.CardId, false);
        nickNameSetter.Set(friend.NickName ?? "", seasonModel.HasPass(friend.PassSeason), this);
        clanImageSetter.SetActiveIfNotNull(friend.ClanMark > 0);
        clanImageSetter.SetClanMark(friend.ClanMark);
        clanNameText.Set(ClanTexts.FromClanName(friend.ClanName));
        bandIconSetter.ShowLeague(friend.BandId);
        crownIconSetter.SetCrownIcon(friend.UserId);
        crownText.SetCount(friend.Crown, EIntToStringFormat.Number);
        friend.ConnectState.Subscribe(ShowState).DisposeOnHide(this);
        raidTokenState.SetState("");
        newFriend?.BindTo(ENotiWithParamType.IsNewlyFriendUserId, friend.UserId).DisposeOnHide(this);
    }

    private void ShowState(EFriendConnectState state)
    {
        onlineStateActivator.SetState($"{state}");
        Object.SetGrayScale(state == EFriendConnectState.Disconnected);
    }
}
