namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>What a member can ask the clan for: copies of a card, or company in a battle.</summary>
[ResourceKey("Tooltip_Clan_Chat_Menu")]
public sealed class TooltipClanChatMenuPresenter : TooltipPresenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IClanRequestModel clanRequestModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly IRaidModel raidModel = null!;

    [Inject]
    private readonly BattleInviter battleInviter = null!;

    /// <summary>Today there are epic cards, too.</summary>
    [Part]
    private readonly SceneObject bonusRoot = null!;

    [Part]
    private readonly Button cardRequestButton = null!;

    [Part]
    private readonly SceneObject cardRequestCoolTimeRoot = null!;

    [Part]
    private readonly TextSetterForTime cardRequestCoolTimeText = null!;

    [Part]
    private readonly Button friendlyPvPRequestButton = null!;

    [Part]
    private readonly Button infClanRequestButton = null!;

    [Part]
    private readonly Button raceTrackClanRequestButton = null!;

    [Part]
    private readonly Button raidClanRequestButton = null!;

    [Part]
    private readonly RaidTokenSetter raidTokenText = null!;

    protected override void OnSetup()
    {
        clanRequestModel.CanCardRequestByCoolTime.Subscribe(ShowCoolTime).DisposeOnHide(this);
        clanRequestModel.IsBonusRequestCardDay.SubscribeToGameObjectActive(bonusRoot).DisposeOnHide(this);
        raidTokenText.Show(raidModel, raidClanRequestButton);
        cardRequestButton.OnClick.Subscribe(_ => Ask().FireAndForget()).DisposeOnHide(this);
        Offer(friendlyPvPRequestButton, EInvitation.Pvp);
        Offer(infClanRequestButton, EInvitation.Inf);
        Offer(raceTrackClanRequestButton, EInvitation.RaceTrack);
        Offer(raidClanRequestButton, EInvitation.Raid);
    }

    private void ShowCoolTime(int seconds)
    {
        cardRequestCoolTimeRoot.SetActive(seconds > 0);
        cardRequestCoolTimeText.SetText(seconds);
        cardRequestButton.Object.SetGrayScale(seconds > 0);
    }

    private void Offer(Button button, EInvitation to) =>
        button
            .AsDecision()
            .Subscribe(_ =>
            {
                Hide();
                battleInviter.Invite(to).FireAndForget();
            })
            .DisposeOnHide(this);

    private Task Ask()
    {
        Hide();
        if (clanRequestModel.CanCardRequestByCoolTime.CurrentValue >= 1)
            systemMessage.ShowMessage("clan_request_cooltime_msg");
        else if (!clanRequestModel.CanCardRequestByUserLevel.CurrentValue)
            systemMessage.ShowMessageFormat("clan_request_level_msg", tableFacade.GetIntValueOrDefault("card_donate_level", 0));
        else
            return rootCanvasPresenterFactory.Open<WindowClanRequestCardPresenter>(static window => window.Show());
        return Task.CompletedTask;
    }
}
