namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;

public enum EDorozPassProductType
{
    Pass = 0,
    PassPlus = 1,

    /// <summary>From the one to the other.</summary>
    PassPlusUpgrade = 2,
}

/// <summary>Buys the passes. What comes with one is told without the pass itself.</summary>
public interface IPassPurchaseModel
{
    /// <summary>The season's pass.</summary>
    Task<bool> RequestPurchaseDorozPass(EDorozPassProductType type);

    Task<bool> RequestPurchaseSeasonQuestPass();

    Task<(bool Success, List<ItemInfo>? Items)> RequestPurchaseLevelPass(ELevelPassStage stage);

    Task<(bool Success, List<ItemInfo>? Items)> RequestPurchaseLeaguePass(ELeaguePassStage stage);

    Task<(bool Success, List<ItemInfo>? Items)> RequestPurchaseLoginPass(ILoginPassModelBase loginPassModel);
}
