namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Texts;

/// <summary>Wherein the passes that are sold in stages differ for the player. Their windows and offers are the same.</summary>
public abstract class StagePass(IStagePassModel model)
{
    public IStagePassModel Model => model;

    /// <summary>Counts what waits in a stage.</summary>
    public abstract ENotiWithParamType RewardsInStage { get; }

    /// <summary>Counts what buying a stage would bring.</summary>
    public abstract ENotiWithParamType RewardsIfPurchaseInStage { get; }

    /// <summary>Marks one step that buying would open.</summary>
    public abstract ENotiWithParamType RewardIfPurchase { get; }

    public abstract Task<(bool Success, List<ItemInfo>? Items)> RequestPurchase(int stage);

    /// <summary>Statistics count tries.</summary>
    public virtual void LogPurchase(int stage) { }

    public abstract Task OpenWindow(RootCanvasPresenterFactory windows);

    /// <summary>What has to be reached.</summary>
    public abstract TextSetter.Setter GetGoal(PassRewardInfo info);

    /// <summary>What the shop says about a reward that isn't reached.</summary>
    public abstract TextSetter.Setter GetPreview(PassRewardInfo info);

    /// <summary>What buying a stage brings.</summary>
    public abstract string GetPromotionSid(int stage);
}

/// <summary>Rewards the best league that the player ever was in.</summary>
public sealed class LeagueStagePass(ILeaguePassModel model, IPassPurchaseModel purchases, TableFacade tableFacade) : StagePass(model)
{
    public override ENotiWithParamType RewardsInStage => ENotiWithParamType.CountReceivableLeaguePassRewardInStage;

    public override ENotiWithParamType RewardsIfPurchaseInStage => ENotiWithParamType.CountReceivableLeaguePassRewardIfPurchaseInStage;

    public override ENotiWithParamType RewardIfPurchase => ENotiWithParamType.IsReceivableLeaguePassRewardIfPurchase;

    public override Task<(bool Success, List<ItemInfo>? Items)> RequestPurchase(int stage) =>
        purchases.RequestPurchaseLeaguePass((ELeaguePassStage)stage);

    public override Task OpenWindow(RootCanvasPresenterFactory windows) =>
        windows.Open<WindowLeaguePassPresenter>(static window => window.Show());

    public override TextSetter.Setter GetGoal(PassRewardInfo info) =>
        TextSetter.FromSid(tableFacade.GetTable<TableBand>().GetValue(info.Step, false)?.sid_name ?? "");

    public override TextSetter.Setter GetPreview(PassRewardInfo info) =>
        setter =>
        {
            GetGoal(info)(setter);
            setter.SetTextFormat("shop_growth_package_banner_preview_league", setter.Text?.Text);
        };

    public override string GetPromotionSid(int stage) => ((ELeaguePassStage)stage).GetPromotionMessageSid();
}

/// <summary>Rewards the player's levels.</summary>
public sealed class LevelStagePass(ILevelPassModel model, IPassPurchaseModel purchases, IGameEventLogger? gameEventLogger = null)
    : StagePass(model)
{
    public override ENotiWithParamType RewardsInStage => ENotiWithParamType.CountReceivableLevelPassRewardInStage;

    public override ENotiWithParamType RewardsIfPurchaseInStage => ENotiWithParamType.CountReceivableLevelPassRewardIfPurchaseInStage;

    public override ENotiWithParamType RewardIfPurchase => ENotiWithParamType.IsReceivableLevelPassRewardIfPurchase;

    public override Task<(bool Success, List<ItemInfo>? Items)> RequestPurchase(int stage) =>
        purchases.RequestPurchaseLevelPass((ELevelPassStage)stage);

    public override void LogPurchase(int stage) =>
        gameEventLogger?.LogEvent(
            (ELevelPassStage)stage switch
            {
                ELevelPassStage.Stage1 => EGameEventKey.PURCHASE_LEVEL_PASS_STAGE_1,
                ELevelPassStage.Stage2 => EGameEventKey.PURCHASE_LEVEL_PASS_STAGE_2,
                _ => EGameEventKey.PURCHASE_LEVEL_PASS_STAGE_3,
            },
            gameEventLogger.MakeDefaultParam()
        );

    public override async Task OpenWindow(RootCanvasPresenterFactory windows)
    {
        if (await windows.Open<WindowLevelPassPresenter>(static window => window.Show()) is not null)
            LogShown("button");
    }

    /// <param name="from">What led there.</param>
    public void LogShown(string from) =>
        gameEventLogger?.LogEvent(EGameEventKey.SHOW_LEVEL_PASS, gameEventLogger.MakeDefaultParam().AddKeyValue("event_param", from));

    public override TextSetter.Setter GetGoal(PassRewardInfo info) => TextSetter.FromFormat("level_goal", info.Step);

    public override TextSetter.Setter GetPreview(PassRewardInfo info) =>
        TextSetter.FromFormat("shop_growth_package_banner_preview_level", info.Step);

    public override string GetPromotionSid(int stage) => ((ELevelPassStage)stage).GetPromotionMessageSid();
}
