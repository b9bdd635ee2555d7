namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// An amount that the player can pay with, and a way to get more. It keeps its old number until what a battle has brought flies in.
/// </summary>
public abstract class HUDGameResourceBarPresenter : Presenter, IObtainer
{
    private const float LongestLock = 10;

    private int lastDisplay;
    private Tween counting;

    [Inject]
    private readonly IGameCoinModel coinModel = null!;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    /// <summary>None unless a battle led here.</summary>
    [Inject]
    private readonly OutGameSceneParameter.LastBattleResultInfo? battleResult;

    [Inject]
    private readonly IShopMoveHelper shopMoveHelper = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Part]
    private readonly Label? numberText;

    [Part]
    private readonly Button? purchaseButton;

    /// <summary>Seconds in which the number runs.</summary>
    [Part]
    private readonly float animationDuration = Movement.CountSeconds;

    /// <summary>Where icons land.</summary>
    [Part]
    private readonly Area collector = null!;

    public abstract EObtainerType ObtainerType { get; }

    protected abstract EShopId Shop { get; }

    public Transform GetTargetTransform() => collector;

    public void ObtainFeedback() => collector.Play(Movement.Jump);

    protected abstract ReadOnlyReactiveProperty<int> GetAmount(IGameCoinModel model);

    /// <summary>The amount before its last change.</summary>
    protected abstract int GetOldAmount(IGameCoinModel model);

    protected abstract int GetReward(OutGameSceneParameter.LastBattleResultInfo result);

    protected override void OnSetup()
    {
        purchaseButton?.OnClick.Subscribe(this, static (_, bar) => bar.OnClickPurchaseButton()).DisposeOnHide(this);
        var handler = obtainResourceManager.CreateHandler(this).DisposeOnHide(this);
        int? reward = battleResult is null ? null : GetReward(battleResult);
        lastDisplay = reward == 0 ? GetAmount(coinModel).CurrentValue : GetOldAmount(coinModel); // an earlier gain isn't told again
        if (reward > 0)
        {
            handler.LockWhile(LongestLock).DisposeOnHide(this);
            numberText?.SetCount(lastDisplay, EIntToStringFormat.Number);
        }

        handler.Combine(GetAmount(coinModel)).Where(static now => !now.IsLocked).Subscribe(now => Count(now.Value)).DisposeOnHide(this);
        handler.OnUpdate.Subscribe(this, static (_, bar) => bar.ObtainFeedback()).DisposeOnHide(this);
    }

    private void Count(int amount)
    {
        counting.Kill(); // two at once would write by turns
        if (numberText != null)
            counting = numberText.DOCount(lastDisplay, amount, animationDuration, EIntToStringFormat.Number);
        lastDisplay = amount;
    }

    /// <summary>The page turns even if it shows already: the shop then moves to the right shelf.</summary>
    private void OnClickPurchaseButton()
    {
        navigationOutGameModel.OnRequestSelect.OnNext(ENavigationType.Shop);
        shopMoveHelper.MoveTo(Shop, 0);
    }
}

/// <inheritdoc cref="HUDGameResourceBarPresenter"/>
public sealed class HUDGemBarPresenter : HUDGameResourceBarPresenter
{
    public override EObtainerType ObtainerType => EObtainerType.HUDGem;

    protected override EShopId Shop => EShopId.ShopGem;

    protected override ReadOnlyReactiveProperty<int> GetAmount(IGameCoinModel model) => model.Gem;

    protected override int GetOldAmount(IGameCoinModel model) => model.OldGem;

    protected override int GetReward(OutGameSceneParameter.LastBattleResultInfo result) => result.Gem;
}

/// <inheritdoc cref="HUDGameResourceBarPresenter"/>
public sealed class HUDGoldBarPresenter : HUDGameResourceBarPresenter
{
    public override EObtainerType ObtainerType => EObtainerType.HUDGold;

    protected override EShopId Shop => EShopId.ShopGold;

    protected override ReadOnlyReactiveProperty<int> GetAmount(IGameCoinModel model) => model.Gold;

    protected override int GetOldAmount(IGameCoinModel model) => model.OldGold;

    protected override int GetReward(OutGameSceneParameter.LastBattleResultInfo result) => result.Gold;
}
