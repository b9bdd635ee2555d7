namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Table;

public enum ELoginPassType
{
    LoginPass1 = 0,
    LoginPass2 = 1,
}

/// <summary>A pass that is bought for some days, and brings something on each of them.</summary>
public interface ILoginPassModelBase
{
    ELoginPassType LoginPassType { get; }

    /// <summary>It isn't sold.</summary>
    bool IsHide { get; }

    tc_shop_product? TcShopProduct { get; }

    /// <summary>Whether today's reward can be taken.</summary>
    ReadOnlyReactiveProperty<bool> IsReceivable { get; }

    /// <summary>0 without the pass.</summary>
    ReadOnlyReactiveProperty<int> LeftTimeSec { get; }

    /// <summary>What each day brings.</summary>
    ItemInfo DailyReward { get; }

    /// <summary>Whether it may be bought once more: it doesn't last for ever.</summary>
    bool MayExtend { get; }

    /// <summary>What comes with buying the pass; empty for nothing.</summary>
    ItemInfo GetPurchaseReward();

    Task<(bool Success, List<ItemInfo>? Items)> RequestReward();
}
