namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>The way into a challenge, and back into it after too many defeats: for nothing, for coins, or with the season's pass. Whoever shows it may hear what came of it.</summary>
public sealed class SlotChallengeJoinButtonsPresenter : Presenter<ChallengeInfo, Action<EPurchaseConfirmResult>?>
{
    private EPurchaseState purchaseState;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IChallengeModel challengeModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly ButtonPurchasePresenter purchaseButton = null!;

    /// <summary>The pass pays.</summary>
    [Part]
    private readonly Button dorozPassOnButton = null!;

    /// <summary>Tells players without the pass that it would.</summary>
    [Part]
    private readonly Button dorozPassOffButton = null!;

    private enum EPurchaseState
    {
        FirstJoin = 0,
        RetryByCoin = 1,
        RetryByDorozPass = 2,
        RetryByFree = 3,
    }

    protected override void OnSetup(ChallengeInfo info, Action<EPurchaseConfirmResult>? onResult)
    {
        info.ScheduleState.Where(static state => state == ChallengeInfo.EScheduleState.InProgress)
            .CombineLatest(info.JoinState, seasonModel.Pass, static (_, join, hasPass) => (join, hasPass))
            .Subscribe(now => Offer(info.TcChallenge, now.join, now.hasPass))
            .DisposeOnHide(this);
        purchaseButton
            .Button.BindToOnClick(() => purchaseState == EPurchaseState.RetryByDorozPass ? ExplainPass() : OnClickPurchase(info, onResult))
            .DisposeOnHide(this);
        dorozPassOnButton.BindToOnClick(() => OnClickPurchase(info, onResult)).DisposeOnHide(this);
        dorozPassOffButton
            .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowDorozPassPurchasePresenter>(static window => window.Show(null!)))
            .DisposeOnHide(this);
    }

    private void Offer(tc_challenge challenge, ChallengeInfo.EJoinState join, bool hasPass)
    {
        var isPaid = join == ChallengeInfo.EJoinState.JoinedAndFailed && challenge.ticket_id_item != 0;
        dorozPassOnButton.SetActive(isPaid && hasPass);
        dorozPassOffButton.SetActive(isPaid && !hasPass);
        purchaseState =
            isPaid && hasPass ? EPurchaseState.RetryByDorozPass
            : isPaid ? EPurchaseState.RetryByCoin
            : join == ChallengeInfo.EJoinState.NotJoined ? EPurchaseState.FirstJoin
            : EPurchaseState.RetryByFree;
        if (join is ChallengeInfo.EJoinState.Complete or ChallengeInfo.EJoinState.Joined)
        {
            purchaseButton.Hide();
            return;
        }

        purchaseButton
            .HideOnHide(this)
            .Show(
                isPaid ? tableFacade.GetTable<TableItem>().GetGameCoinType(challenge.ticket_id_item) : EGameCoinType.None,
                isPaid ? challenge.ticket_cnt : 0,
                TextSetter.FromSid(join == ChallengeInfo.EJoinState.NotJoined ? "challenge_menu_fee" : "challenge_menu_continue")
            );
        purchaseButton.SetEnableButton(purchaseState != EPurchaseState.RetryByDorozPass);
    }

    /// <summary>Nobody pays for what the pass brings.</summary>
    private Task ExplainPass()
    {
        systemMessage.ShowMessage("challenge_main_continue_alert_sys");
        return Task.CompletedTask;
    }

    private Task OnClickPurchase(ChallengeInfo info, Action<EPurchaseConfirmResult>? onResult) =>
        purchaseState switch
        {
            EPurchaseState.FirstJoin => Join(info, onResult),
            EPurchaseState.RetryByCoin => RetryByCoin(info, onResult),
            EPurchaseState.RetryByDorozPass => Retry(info, "challenge_main_continue_pass_sys", onResult),
            _ => Retry(info, "challenge_main_continue_free_sys", onResult),
        };

    private async Task Join(ChallengeInfo info, Action<EPurchaseConfirmResult>? onResult) =>
        onResult?.Invoke(await challengeModel.RequestJoin(info) ? EPurchaseConfirmResult.Purchase : EPurchaseConfirmResult.Cancel);

    private async Task Retry(ChallengeInfo info, string messageSid, Action<EPurchaseConfirmResult>? onResult)
    {
        if (await challengeModel.RequestRetry(info))
            systemMessage.ShowMessage(messageSid);
        onResult?.Invoke(EPurchaseConfirmResult.Purchase);
    }

    private async Task RetryByCoin(ChallengeInfo info, Action<EPurchaseConfirmResult>? onResult)
    {
        var ticket = info.TcChallenge;
        var coin = tableFacade.GetTable<TableItem>().GetGameCoinType(ticket.ticket_id_item);
        var text = TextSetter.FromSid("challenge_popup_continue_buy");
        var question = new PurchaseQuestion(coin, ticket.ticket_cnt, text, "challenge_menu_continue");
        var answer = new Answer<EPurchaseConfirmResult>();
        var window = await rootCanvasPresenterFactory.Open<WindowPurchaseConfirmPresenter>(w => w.Show(question, answer));
        if (window is null)
            return;

        window.HideOnHide(this); // the challenge may end meanwhile
        var result = await answer.Last;
        if (result == EPurchaseConfirmResult.Purchase)
            await Retry(info, "challenge_main_continue_paid_sys", onResult);
        else
            onResult?.Invoke(result);
        window.Hide();
    }
}
