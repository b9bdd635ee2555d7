namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Table;

/// <inheritdoc cref="IPassPurchaseModel"/>
/// <remarks>Whether it went well is what the pass itself says afterwards: the server's answer has reached it by then.</remarks>
public sealed class PassPurchaseModel(
    TableFacade tableFacade,
    IPurchaseModel purchaseModel,
    ISeasonModel seasonModel,
    ISeasonQuestModel seasonQuestModel,
    ILevelPassModel levelPassModel,
    ILeaguePassModel leaguePassModel
) : IPassPurchaseModel
{
    private const int SeasonQuestPassProductId = 40002;

    public async Task<bool> RequestPurchaseDorozPass(EDorozPassProductType type)
    {
        var (productId, state) = type switch
        {
            EDorozPassProductType.Pass => (DorozPassUtility.DorozPassProductId, EPassState.Pass),
            EDorozPassProductType.PassPlus => (DorozPassUtility.DorozPassPlusProductId, EPassState.PassPlus),
            EDorozPassProductType.PassPlusUpgrade => (DorozPassUtility.DorozPassPlusUpgradeProductId, EPassState.PassPlus),
            _ => default,
        };
        if (FindProduct(productId) is not { } product)
            return false;

        await Purchase(product, seasonModel.SeasonStartTime.CurrentValue);
        return seasonModel.PassState.CurrentValue == state;
    }

    public async Task<bool> RequestPurchaseSeasonQuestPass()
    {
        if (FindProduct(SeasonQuestPassProductId) is not { } product)
            return false;

        await Purchase(product, seasonQuestModel.DurationTime.CurrentValue.StartTime);
        return seasonQuestModel.Pass.CurrentValue;
    }

    public Task<(bool Success, List<ItemInfo>? Items)> RequestPurchaseLevelPass(ELevelPassStage stage) =>
        Purchase(
            levelPassModel.GetTcShopProduct(stage),
            _ => levelPassModel.LevelPassStage.CurrentValue == stage,
            ELevelPassStageExtension.IsLevelPassTypeItemCategory
        );

    public Task<(bool Success, List<ItemInfo>? Items)> RequestPurchaseLeaguePass(ELeaguePassStage stage) =>
        Purchase(
            leaguePassModel.GetTcShopProduct(stage),
            _ => leaguePassModel.LeaguePassStage.CurrentValue == stage,
            ELeaguePassStageExtension.IsLeaguePassTypeItemCategory
        );

    /// <summary>A login pass can be bought again while it runs, so only the items tell.</summary>
    public Task<(bool Success, List<ItemInfo>? Items)> RequestPurchaseLoginPass(ILoginPassModelBase loginPassModel) =>
        Purchase(
            loginPassModel.TcShopProduct,
            static obtained => obtained is not null,
            category => LoginPassUtility.IsLoginPassTypeItemCategory(category, loginPassModel.LoginPassType)
        );

    private tc_shop_product? FindProduct(int productId) => tableFacade.GetTable<TableShopProduct>().GetValue(productId, false);

    /// <param name="begin">Since when this pass is sold; 0 for one that doesn't end with a season.</param>
    private async Task<List<ItemInfo>?> Purchase(tc_shop_product product, int begin) =>
        (await purchaseModel.PurchaseAsync(product.id_shop, product.slot, 1, begin, false, "")).Obtained;

    private async Task<(bool Success, List<ItemInfo>? Items)> Purchase(
        tc_shop_product? product,
        Func<List<ItemInfo>?, bool> isBought,
        Func<EItemCategory, bool> isPass
    )
    {
        if (product is null)
            return (false, null);

        var obtained = await Purchase(product, 0);
        return isBought(obtained)
            ? (true, [.. (obtained ?? []).Where(item => !isPass(tableFacade.GetRealItemCategory(item.ItemId)))])
            : (false, null);
    }
}
