namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Table;

/// <summary>
/// A pass that is bought once and for all, in three stages. It has a reward for each step that the player has reached, if the stage that
/// covers it was bought. Windows that serve every such pass name a stage by the last step that it covers.
/// </summary>
public interface IStagePassModel
{
    /// <summary>The first one first.</summary>
    IReadOnlyList<int> Stages { get; }

    /// <summary>What the player has paid for; 0 for nothing.</summary>
    int BoughtStage { get; }

    /// <summary>The stage that the player is at.</summary>
    int ProgressStage { get; }

    ReadOnlyReactiveProperty<int> ReceivableRewardCount { get; }

    /// <summary>Earned, but their stages weren't bought.</summary>
    ReadOnlyReactiveProperty<int> ReceivableRewardCountIfPurchase { get; }

    /// <summary>The steps were counted again: something was bought, taken or reached.</summary>
    Observable<Unit> OnChange { get; }

    IEnumerable<PassRewardInfo> GetRewards(int stage);

    /// <summary>What the shop sells as this stage.</summary>
    tc_shop_product? GetProduct(int stage);

    /// <summary>What comes with buying the stage; empty for nothing.</summary>
    ItemInfo GetPurchaseReward(int stage);

    /// <param name="step">A band or a level.</param>
    Task<(bool Success, List<ItemInfo>? Items)> RequestReward(int step);

    /// <summary>The player has seen the pass.</summary>
    void RequestConfirmContent();
}

/// <inheritdoc/>
public interface IStagePassModel<TStage, TInfo> : IStagePassModel
    where TStage : struct, Enum
    where TInfo : PassRewardInfo
{
    /// <summary>The lowest step first; empty until the tables are there.</summary>
    IReadOnlyList<TInfo> GetRewardInfos();

    IEnumerable<TInfo> GetRewardInfos(TStage stage);

    bool IsCompleteReceived(TStage stage);

    tc_shop_product? GetTcShopProduct(TStage stage);

    ItemInfo GetPurchaseReward(TStage stage);
}
