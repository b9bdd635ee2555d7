namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Text;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Asks whether to swap spare copies of a card for a coin: which card, and who hears the answer.</summary>
public abstract class WindowExchangeCoinPresenter : WindowPresenter<CardInfo, IObserver<bool>>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IGameCoinModel gameCoinModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Part]
    private readonly Label? ownedCoinText;

    [Part]
    private readonly SlotCardPresenter slotCardPresenter = null!;

    [Part]
    private readonly Label exchangeCardCountText = null!;

    [Part]
    private readonly Label exchangeCoinCountText = null!;

    [Part]
    private readonly Button exchangeButton = null!;

    [Part]
    private readonly GrayScaleController exchangeButtonGrayScaleController = null!;

    /// <summary>Leads to the rates of all grades.</summary>
    [Part]
    private readonly TooltipTrigger? tooltipTrigger;

    protected override void OnSetup(CardInfo card, IObserver<bool> onAnswer)
    {
        var answer = new OwedAnswer<bool>(onAnswer).DisposeOnHide(this);
        var grade = (int)tableFacade.GetCardGrade(card.Id);
        if (tableFacade.GetTable<TableOnyxExchange>().GetValue(grade, false) is not { } rate)
        {
            Log.Error($"{NoRate}|Not found tc_onyx_exchange data (card grade {grade}).");
            Hide();
            return;
        }

        ownedCoinText?.SetCount(GetBalance(gameCoinModel), EIntToStringFormat.Number);
        slotCardPresenter.HideOnHide(this).Show(card);
        var isEnough = card.Count.Value >= rate.card_cnt;
        exchangeCardCountText.Markup = isEnough ? new($"x{rate.card_cnt}") : Markup.Of($"<color=red>{WriteLack(rate.card_cnt)}</color>");
        exchangeCoinCountText.SetCount(GetGain(rate), EIntToStringFormat.Number);
        exchangeButtonGrayScaleController.SetGrayScale(!isEnough);
        exchangeButton.BindToOnClick(() => Exchange(card, rate.card_cnt, answer)).DisposeOnHide(this);
        tooltipTrigger?.onShow.Subscribe(at => ShowRates(tooltipManager, at).FireAndForget()).DisposeOnHide(this);
    }

    /// <summary>Says in the log which window has no rate for a card.</summary>
    protected abstract int NoRate { get; }

    protected virtual string WriteLack(int needed) => $"x{needed}";

    protected abstract int GetBalance(IGameCoinModel coins);

    protected abstract int GetGain(tc_onyx_exchange rate);

    protected abstract Task ShowRates(TooltipManager tooltips, TooltipTrigger.Param at);

    private Task Exchange(CardInfo card, int needed, IObserver<bool> answer)
    {
        if (card.Count.Value < needed)
        {
            systemMessage.ShowMessage("change_fail_msg");
            return Task.CompletedTask;
        }

        answer.OnNext(true);
        Hide();
        return Task.CompletedTask;
    }
}

/// <inheritdoc/>
[ResourceKey("Window_Onyx_Exchange")]
public sealed class WindowExchangeOnyxPresenter : WindowExchangeCoinPresenter
{
    protected override int NoRate => -76397;

    protected override int GetBalance(IGameCoinModel coins) => coins.Onyx.CurrentValue;

    protected override int GetGain(tc_onyx_exchange rate) => rate.onyx_cnt;

    protected override Task ShowRates(TooltipManager tooltips, TooltipTrigger.Param at) =>
        tooltips.Show<TooltipOnyxInfoPresenter>(at, this);
}

/// <inheritdoc/>
[ResourceKey("Window_BloodGem_Exchange")]
public sealed class WindowExchangeBloodGemPresenter : WindowExchangeCoinPresenter
{
    protected override int NoRate => -76511;

    protected override string WriteLack(int needed) => $"{needed}";

    protected override int GetBalance(IGameCoinModel coins) => coins.BloodGem.CurrentValue;

    protected override int GetGain(tc_onyx_exchange rate) => rate.bloodgem_cnt;

    protected override Task ShowRates(TooltipManager tooltips, TooltipTrigger.Param at) =>
        tooltips.Show<TooltipBloodGemInfoPresenter>(at, this);
}
