namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Asks how to pay for a quest of the season that the player doesn't want to do. Whoever asks pays. It ends with the quest.</summary>
[ResourceKey("Window_Season_Quest_Complete_Confirm")]
public sealed class WindowSeasonQuestCompleteConfirmPresenter
    : Presenter<IObserver<WindowSeasonQuestCompleteConfirmPresenter.ECompleteConfirmResult>>
{
    [Inject]
    private readonly ISeasonQuestConst seasonQuestConst = null!;

    [Inject]
    private readonly ISeasonQuestModel seasonQuestModel = null!;

    [Part]
    private readonly ButtonPurchasePresenter purchaseByGemButton = null!;

    [Part]
    private readonly ButtonPurchasePresenter purchaseByGoldButton = null!;

    public enum ECompleteConfirmResult
    {
        Cancel = 0,
        PurchaseByGem = 1,
        PurchaseByGold = 2,

        /// <summary>The player leaves for more coins.</summary>
        ChargeCoin = 3,
    }

    protected override void OnSetup(IObserver<ECompleteConfirmResult> observer)
    {
        var answer = new OwedAnswer<ECompleteConfirmResult>(observer).DisposeOnHide(this);
        seasonQuestModel.QuestTime.Skip(1).Subscribe(_ => Hide()).DisposeOnHide(this);
        Offer(
            purchaseByGemButton,
            EGameCoinType.Gem,
            seasonQuestConst.ConstSeasonQuestCompleteGemPrice,
            ECompleteConfirmResult.PurchaseByGem,
            answer
        );
        Offer(
            purchaseByGoldButton,
            EGameCoinType.Gold,
            seasonQuestConst.ConstSeasonQuestCompleteGoldPrice,
            ECompleteConfirmResult.PurchaseByGold,
            answer
        );
    }

    private void Offer(
        ButtonPurchasePresenter button,
        EGameCoinType coin,
        int price,
        ECompleteConfirmResult result,
        OwedAnswer<ECompleteConfirmResult> answer
    )
    {
        if (price < 1)
        {
            button.Hide();
            return;
        }

        button.HideOnHide(this).Show(coin, price, TextSetter.FromSid("complete_now_btn"));
        button
            .BindToOnClick(() =>
            {
                Answer(result);
                return Task.CompletedTask;
            })
            .DisposeOnHide(this);
        button.OnChargeCoin.Subscribe(_ => Answer(ECompleteConfirmResult.ChargeCoin)).DisposeOnHide(this);

        void Answer(ECompleteConfirmResult chosen)
        {
            answer.OnNext(chosen);
            answer.OnCompleted();
            Hide();
        }
    }
}
