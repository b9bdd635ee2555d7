namespace Vorn.Tiel.Model;

using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

/// <inheritdoc cref="ILevelPassModel"/>
public sealed class LevelPassModel(TableFacade tableFacade, ServerResponseMap responseMap, ServerCacheModel serverCacheModel)
    : StagePassModel<ELevelPassStage, LevelPassRewardInfo>(
        Kind,
        tableFacade,
        responseMap.Get<RMUser>().LevelPass,
        responseMap.Get<RMUser>().LevelPassReward,
        responseMap.Get<RMUser>().Level
    ),
        ILevelPassModel
{
    private static readonly StagePassKind<ELevelPassStage, LevelPassRewardInfo> Kind = new(
        "levelPassStage",
        static tables => tables.GetTable<TableLevelPass>().Select(static row => new LevelPassRewardInfo(row)),
        ELevelPassStageExtension.Contains,
        ELevelPassStageExtension.GetProductId,
        ELevelPassStageExtension.IsLevelPassTypeItemCategory,
        static level => new RequestUserLevelPass(level)
    );

    public ReadOnlyReactiveProperty<ELevelPassStage> LevelPassStage => Stage;

    public ReadOnlyReactiveProperty<bool> CompleteAllLevel => IsComplete;

    public ELevelPassStage GetProgressLevelPassStage() => GetProgressStage();

    public override void RequestConfirmContent() => serverCacheModel.ContentOpen.SetLevelPassContentConfirm(true);

    public void ForceConfirmContentIfComplete()
    {
        if (CompleteAllLevel.CurrentValue && !serverCacheModel.ContentOpen.ConfirmLevelPassContentOpen.CurrentValue)
            RequestConfirmContent();
    }
}
