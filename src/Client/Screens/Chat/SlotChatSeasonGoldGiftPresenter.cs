namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Gold that a member's season pass has for everybody in the clan. Everybody may take so many of these in a season.</summary>
public sealed class SlotChatSeasonGoldGiftPresenter : Presenter<ClanMessage>
{
    /// <summary>What belongs to the request that the message has now.</summary>
    private readonly SerialDisposable bound = new();

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly IClanRequestModel clanRequestModel = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    /// <summary>The season's banner, without its colours once the gift is over.</summary>
    [Part]
    private readonly ImageSetter seasonImage = null!;

    [Part]
    private readonly Label nickText = null!;

    [Part]
    private readonly Label rewardText = null!;

    [Part]
    private readonly Button dorozPassButton = null!;

    [Part]
    private readonly Button receiveButton = null!;

    [Part]
    private readonly StateActivator stateActivator = null!;

    private int Gold => tableFacade.GetIntValueOrDefault("doroz_pass_benefit_clan_gold", 0);

    /// <summary>Gifts that a member may take in a season.</summary>
    private int Most => tableFacade.GetIntValueOrDefault("clan_gold_obtain_limit", 0);

    protected override void OnSetup(ClanMessage message)
    {
        var isMine = message.UserId == userInfo.UserId;
        seasonImage.SetImage(tableFacade.GetTable<TableSeason>().GetValueOrDefault(seasonModel.SeasonId.CurrentValue)?.rid_banner);
        nickText.SetActive(!isMine);
        nickText.Text = message.Nick ?? "";
        rewardText.Text = Numerals.Write(Gold);
        dorozPassButton
            .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowDorozPassPurchasePresenter>(static window => window.Show(null!)))
            .DisposeOnHide(this);
        var side = isMine ? "mine" : "other";
        message.ClanRequest.Subscribe(request => Bind(request, side)).DisposeOnHide(this);
    }

    protected override void OnHide() => bound.Disposable = null;

    protected override void OnDestroy()
    {
        base.OnDestroy();
        bound.Dispose();
    }

    private void Bind(ClanRequest? request, string side)
    {
        bound.Disposable = null;
        seasonImage.Object.SetGrayScale(request is null);
        stateActivator.SetState(request is null ? $"expired_{side}" : side);
        if (request is null)
            return;

        bound.Disposable = Disposable.Combine(
            Observable
                .CombineLatest(request.MyResponseCount, seasonModel.PassGift, seasonModel.SeasonId, (_, _, _) => FindObstacle(request))
                .Subscribe(receiveButton.Object, static (obstacle, button) => button.SetGrayScale(obstacle is not null)),
            receiveButton.BindToOnClick(() => Receive(request))
        );
    }

    /// <summary>Why the player can't take it, as a text id; none if they can.</summary>
    private string? FindObstacle(ClanRequest request) =>
        request.MyResponseCount.Value >= 1 ? "clan_dorozpass_gold_accepted_msg"
        : seasonModel.PassGift.CurrentValue >= Most ? "clan_dorozpass_gold_limited_msg"
        : request.SeasonId < seasonModel.SeasonId.CurrentValue ? "clan_dorozpass_gold_season_end_msg"
        : null;

    private async Task Receive(ClanRequest request)
    {
        if (FindObstacle(request) is { } obstacle)
        {
            systemMessage.ShowMessageFormat(obstacle, Most);
            return;
        }

        using var waiting = obtainResourceManager.Lock(EObtainerType.HUDGold);
        if (!await clanRequestModel.RequestRewardPassGoldGift(request.RequestId) || waiting is null)
            return;

        var flight = obtainResourceManager.Emit(
            EObtainResourceType.Gold,
            EObtainerType.HUDGold,
            receiveButton.Transform,
            Gold,
            false,
            null
        );
        obtainResourceManager.ShowObtainText().FireAndForget();
        await flight;
    }
}
