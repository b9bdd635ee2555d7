namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Asks whether to open the next tier of the season's pass for gems.</summary>
[ResourceKey("Window_Doroz_Pass_Soul_Unlock")]
public sealed class WindowDorozPassSoulUnlockPresenter : Presenter<int, IObserver<WindowDorozPassSoulUnlockPresenter.EResult>>
{
    private static readonly RewardErrors Errors = RewardErrors.Of("Doroz Pass");

    [Inject]
    private readonly IDorozPassModel dorozPassModel = null!;

    [Part]
    private readonly SceneObject freeTitle = null!;

    [Part]
    private readonly RewardItemView freeReward = null!;

    [Part]
    private readonly RewardItemView passReward = null!;

    [Part]
    private readonly ButtonPurchasePresenter purchaseButton = null!;

    public enum EResult
    {
        Purchase = 0,
        Cancel = 1,

        /// <summary>The player went for more gems.</summary>
        ChargeCoin = 2,
    }

    protected override void OnSetup(int price, IObserver<EResult> result)
    {
        var answer = new OwedAnswer<EResult>(result, EResult.Cancel).DisposeOnHide(this);
        ShowReward(freeReward, false);
        freeTitle.SetActive(freeReward.Object.ActiveSelf); // the last tiers are those of the pass alone
        ShowReward(passReward, true);
        purchaseButton.HideOnHide(this).Show(EGameCoinType.Gem, price, TextSetter.FromSid("doroz_pass_tier_complete_btn"));
        purchaseButton.OnChargeCoin.Subscribe(_ => Give(EResult.ChargeCoin)).DisposeOnHide(this);
        purchaseButton
            .BindToOnClick(() =>
            {
                Give(EResult.Purchase);
                return Task.CompletedTask;
            })
            .DisposeOnHide(this);

        void Give(EResult what)
        {
            answer.OnNext(what);
            Hide();
        }
    }

    /// <summary>What the next tier holds.</summary>
    private void ShowReward(RewardItemView view, bool pass)
    {
        var reward = dorozPassModel.GetRewardItemInfo(dorozPassModel.UnLockedTier.CurrentValue + 1, pass);
        view.SetActive(reward.ItemId > 0);
        if (reward.ItemId > 0)
            view.Show(reward.ItemId, reward.ItemCount, Errors);
    }
}
