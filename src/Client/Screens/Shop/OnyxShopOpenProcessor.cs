namespace Vorn.Tiel.Model;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.UI;

/// <summary>Announces shops that open when a card has reached its last level, each of them once.</summary>
public interface IShopOpenProcessor
{
    /// <summary>Whether the player hasn't heard yet of a shop that is open to them.</summary>
    bool CheckOpen();

    /// <summary>Announces at most one and leads the player there.</summary>
    /// <param name="action">Runs when the player has seen it.</param>
    /// <returns>Whether there was one.</returns>
    Task<bool> RunOnOutGameEnter(Action? action = null);
}

/// <inheritdoc cref="IShopOpenProcessor"/>
public sealed class OnyxShopOpenProcessor(
    ServerCacheModel serverCacheModel,
    RootCanvasPresenterFactory windows,
    IShopMoveHelper shopMoveHelper,
    INavigationOutGameModel navigationOutGameModel,
    ICardDeckQuery cardDeckQuery
) : ModelBase, IShopOpenProcessor
{
    private bool IsOnyxShopNew => !serverCacheModel.OnyxShop.Check && cardDeckQuery.HasMaxLevelLowGradeCard.CurrentValue;

    private bool IsBloodGemShopNew => !serverCacheModel.BloodGemShop.Check && cardDeckQuery.HasMaxLevelHighGradeCard.CurrentValue;

    public bool CheckOpen() => IsOnyxShopNew || IsBloodGemShopNew;

    public Task<bool> RunOnOutGameEnter(Action? action = null) =>
        IsOnyxShopNew
            ? Announce<WindowOnyxShopOpenPresenter>(serverCacheModel.OnyxShop, () => shopMoveHelper.MoveTo(EShopId.ShopOnyx, 1), action)
        : IsBloodGemShopNew
            ? Announce<WindowOnyxBloodGemShopOpenPresenter>(
                serverCacheModel.BloodGemShop,
                () => shopMoveHelper.MoveTo([EShopId.ShopOnyx, EShopId.ShopBloodGem]),
                action
            )
        : Task.FromResult(false);

    /// <summary>A window that hides unanswered has been seen, but leads nowhere.</summary>
    private async Task<bool> Announce<T>(ShopServerCache announced, Action move, Action? action)
        where T : ShopOpenPresenter
    {
        var answer = new Answer<bool>();
        if (await windows.Open<T>(window => window.Show(answer)) is null)
            return false;

        if (await answer)
        {
            action?.Invoke();
            navigationOutGameModel.RequestSelect(ENavigationType.Shop);
            move();
        }

        announced.SetCheck(true);
        return true;
    }
}
