namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Adverts;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>
/// Puts another quest in the place of one that a player doesn't like: for nothing once a day, then for gems or an advert. Whoever lacks gems may
/// leave for more.
/// </summary>
[ResourceKey("Window_Quest_Change_Confirm")]
public sealed class WindowChangeQuestPresenter : WindowPresenter<int, IObserver<EQuestPurchaseResult>>
{
    private static readonly AdvertOffer Advert = new(
        "change_quest",
        EGameEventKey.AD_6_START,
        EGameEventKey.AD_6_END,
        EGameEventKey.AD_6_REWARD,
        "-76359|[Quest Ad]",
        EGameEventKey.AD_SKIP_6
    );

    [Inject]
    private readonly IQuestModel questModel = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly AdvertRewards advertRewards = null!;

    [Inject]
    private readonly IPrivilegeModel privilegeModel = null!;

    [Part]
    private readonly TextSetter contentsText = null!;

    [Part]
    private readonly Button freeChangeButton = null!;

    [Part]
    private readonly ButtonPurchasePresenter payChangeButton = null!;

    [Part]
    private readonly Button watchAdButton = null!;

    [Part]
    private readonly Button skipAdChangeButton = null!;

    protected override void OnSetup(int questId, IObserver<EQuestPurchaseResult> observer)
    {
        var isFree = questModel.CanChangeFree;
        var hasAdvert = !isFree && questModel.CanChangeQuestByAd();
        var skipsAdvert = hasAdvert && privilegeModel.AdSkip.CurrentValue;
        contentsText.SetText(
            isFree ? "quest_change_free_confirm"
            : skipsAdvert ? "doroz_pass_plus_quest_change_confirm"
            : "quest_change_pay_confirm"
        );
        freeChangeButton.SetActive(isFree);
        watchAdButton.SetActive(hasAdvert && !skipsAdvert);
        skipAdChangeButton.SetActive(skipsAdvert);
        freeChangeButton.BindToOnClick(() => OnChangeQuest(questId, false, "")).DisposeOnHide(this);
        watchAdButton.BindToOnClick(() => advertRewards.Watch(Advert, unit => OnChangeQuest(questId, false, unit))).DisposeOnHide(this);
        skipAdChangeButton
            .BindToOnClick(() => advertRewards.SkipAdvert(Advert, unit => OnChangeQuest(questId, false, unit)))
            .DisposeOnHide(this);

        if (isFree || skipsAdvert)
            payChangeButton.Hide();
        else
            Sell(questId, observer);
    }

    private void Sell(int questId, IObserver<EQuestPurchaseResult> observer)
    {
        var price = tableFacade.GetIntValueOrDefault("quest_change_cost", 0);
        payChangeButton.HideOnHide(this).Show(EGameCoinType.Gem, price, TextSetter.FromSid("receive"));
        payChangeButton.BindToOnClick(() => OnChangeQuest(questId, true, "")).DisposeOnHide(this);
        payChangeButton
            .OnChargeCoin.Subscribe(method =>
            {
                observer.OnNext(method.ToQuestResult());
                observer.OnCompleted();
                Close();
            })
            .DisposeOnHide(this);
    }

    private async Task<bool> OnChangeQuest(int questId, bool useGem, string adUnit)
    {
        if (!await questModel.RequestChangeQuest(questId, useGem, adUnit))
            return false;

        Close();
        return true;
    }
}
