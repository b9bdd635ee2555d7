namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Table;

/// <summary>
/// A pass that is bought once and for all, in three stages. It has a reward for each step that the player has reached, if the stage that
/// covers it was bought.
/// </summary>
public interface IStagePassModel<TStage, TInfo>
    where TStage : struct, Enum
    where TInfo : PassRewardInfo
{
    /// <summary>The lowest step first; empty until the tables are there.</summary>
    IReadOnlyList<TInfo> GetRewardInfos();

    IEnumerable<TInfo> GetRewardInfos(TStage stage);

    ReadOnlyReactiveProperty<int> ReceivableRewardCount { get; }

    /// <summary>Earned, but their stages weren't bought.</summary>
    ReadOnlyReactiveProperty<int> ReceivableRewardCountIfPurchase { get; }

    /// <summary>The steps were counted again.</summary>
    Observable<Unit> OnChange { get; }

    bool IsCompleteReceived(TStage stage);

    /// <summary>What the shop sells as this stage.</summary>
    tc_shop_product? GetTcShopProduct(TStage stage);

    /// <summary>What comes with buying the stage; empty for nothing.</summary>
    ItemInfo GetPurchaseReward(TStage stage);

    /// <param name="step">A band or a level.</param>
    Task<(bool Success, List<ItemInfo>? Items)> RequestReward(int step);

    /// <summary>The player has seen the pass.</summary>
    void RequestConfirmContent();
}
