namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A member asks the clan for copies of a card. Whoever gives one gets gold and experience for it.</summary>
public sealed class SlotChatCardRequestPresenter : Presenter<ClanMessage>
{
    /// <summary>What belongs to the request that the message has now.</summary>
    private readonly SerialDisposable bound = new();
    private DonationObstacles obstacles;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IClanRequestModel clanRequestModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly ICardDeckQuery cardDeckQuery = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Inject]
    private readonly IGameCoinModel gameCoinModel = null!;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    [Inject]
    private readonly RewardSequenceProcessor rewardSequenceProcessor = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly StateActivator undefinedState = null!;

    /// <summary>What the player could give, for wishes of others.</summary>
    [Part]
    private readonly SceneObject ownRoot = null!;

    [Part]
    private readonly SceneObject coolTimeRoot = null!;

    [Part]
    private readonly TextSetterForTime coolTimeText = null!;

    [Part]
    private readonly TextSetter ownCountText = null!;

    [Part]
    private readonly BarImageScaler responseCountBar = null!;

    [Part]
    private readonly Label responseCountText = null!;

    [Part]
    private readonly Button donateButton = null!;

    [Part]
    private readonly TooltipTrigger? tooltipTrigger;

    protected override void OnSetup(ClanMessage message)
    {
        undefinedState.SetState("undefined");
        nickNameSetter.Set(message.Nick ?? "", message.Pass);
        if (message.ClanChatRequestMetaInfo is not ClanChatCardRequestMetaInfo asked)
            return;

        cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, asked.CardId, false);
        ShowCount(0, asked.RequestCount);
        ownCountText.SetRawText(Numerals.Write(cardDeckQuery.GetCardInfo(asked.CardId).Count.Value));
        ownRoot.SetActive(message.UserId != userInfo.UserId);
        coolTimeRoot.SetActive(false);
        tooltipTrigger?.OnShowAsObservable().Subscribe(ShowPoints).DisposeOnHide(this);
        message.ClanRequest.Subscribe(Bind).DisposeOnHide(this);
    }

    protected override void OnHide() => bound.Disposable = null;

    protected override void OnDestroy()
    {
        base.OnDestroy();
        bound.Dispose();
    }

    private void Bind(ClanRequest? request)
    {
        bound.Disposable = null;
        if (request is not { CardId: > 0 } || tableFacade.GetTable<TableCard>().GetValue(request.CardId, false) is not { } row)
        {
            undefinedState.SetState("undefined");
            return;
        }

        var (card, grade) = (cardDeckQuery.GetCardInfo(request.CardId), row.GetCardGrade());
        bound.Disposable = Disposable.Combine(
            request.ResponseCount.Subscribe(count => ShowCount(count, request.RequestCount)),
            card.Level.CombineLatest(card.Count, (level, count) => (level, count)).Subscribe(own => ShowOwn(row, own.level, own.count)),
            clanRequestModel.ObserveObstacles(request, card).Subscribe(now => Show(now, request.UserId == userInfo.UserId)),
            donateButton.BindToOnClick(() => Donate(request, grade))
        );
    }

    private void ShowCount(int count, int goal)
    {
        responseCountBar.Rate = goal > 0 ? (float)count / goal : 0;
        responseCountText.Text = $"{count} / {goal}";
    }

    private void ShowOwn(tc_card card, int level, int count)
    {
        if (!ClanRequestUtility.HasSpare(tableFacade, card.id_card, level, count))
            ownCountText.SetText("not_possessed");
        else if (tableFacade.GetTable<TableCardLv>().GetValue(card.grade, level + 1, false) is { } next)
            ownCountText.SetRawText($"{Numerals.Write(count)} / {Numerals.Write(next.req_card)}");
        else
            ownCountText.SetRawText(Numerals.Write(count));
    }

    private void Show(DonationObstacles now, bool isMine)
    {
        obstacles = now;
        undefinedState.SetState(
            now.IsExpired ? "expired"
            : isMine ? "normal_mine"
            : "normal_other"
        );
        coolTimeRoot.SetActive(now.Wait > 0);
        coolTimeText.SetText(now.Wait);
        donateButton.Object.SetGrayScale(isMine || now.Any);
        cardImageSetter.Object.SetGrayScale(isMine ? now.IsExpired : now.Any);
    }

    private void ShowPoints(TooltipTrigger.Param at)
    {
        var left = timeModel.GetNextUserDayStartTimestamp() - timeModel.GetServerUnixTimestamp();
        var (today, limit) = (clanRequestModel.CurDonateCardDailyPoint.CurrentValue, clanRequestModel.MaxDonateCardDailyPoint.CurrentValue);
        tooltipManager
            .Show<TooltipTextPresenter>(
                at,
                tip => tip.Show(setter => setter.SetTextFormat("tooltip_donate_info", today, limit, setter.GetTimeFormat(left))),
                this
            )
            .FireAndForget();
    }

    private async Task Donate(ClanRequest request, ECardGrade grade)
    {
        var level = tableFacade.GetIntValueOrDefault("card_donate_level", 0);
        if (userInfo.Level.CurrentValue < level)
            systemMessage.ShowMessageFormat("clan_donate_level_msg", level);
        else if (obstacles.Wait > 0)
            systemMessage.ShowMessageCustom(text =>
                text.SetTextFormat(obstacles.IsNew ? "clan_donate_new_msg" : "clan_donate_cooltime_msg", text.GetTimeFormat(obstacles.Wait))
            );
        else if (obstacles.IsMissing)
            systemMessage.ShowMessage("clan_request_not_possessed_msg");
        else if (obstacles.IsComplete)
            systemMessage.ShowMessage("clan_request_limit_msg");
        else if (obstacles.IsOverOwnLimit)
            systemMessage.ShowMessageFormat(
                "clan_request_cnt_per_donate_msg",
                clanRequestModel.GetMaxDonateCountPerOnRequest(grade)?.CurrentValue ?? 0
            );
        else
            await Give(request.RequestId);
    }

    /// <summary>What it brings flies to its counters.</summary>
    private async Task Give(int requestId)
    {
        const float mostSeconds = 3;
        obtainResourceManager.LockWhile(EObtainerType.HUDGold, mostSeconds)?.DisposeOnHide(this);
        obtainResourceManager.LockWhile(EObtainerType.HUDStar, mostSeconds)?.DisposeOnHide(this);
        var gold = gameCoinModel.Gold.CurrentValue;
        var exp = userInfo.Exp.CurrentValue;
        if (!await clanRequestModel.RequestDonate(requestId))
            return;

        Fly(EObtainResourceType.Gold, EObtainerType.HUDGold, gameCoinModel.Gold.CurrentValue - gold);
        Fly(EObtainResourceType.Star, EObtainerType.HUDStar, userInfo.Exp.CurrentValue - exp);
        obtainResourceManager.ShowObtainText().FireAndForget();
        await rewardSequenceProcessor.PlayLevelUpSequenceIfNecessary(false);
    }

    private void Fly(EObtainResourceType what, EObtainerType to, int count)
    {
        if (count > 0)
            obtainResourceManager.Emit(what, to, donateButton.Transform, count, false, null).FireAndForget();
    }
}
