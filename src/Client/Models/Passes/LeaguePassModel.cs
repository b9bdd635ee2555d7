namespace Vorn.Tiel.Model;

using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

/// <inheritdoc cref="ILeaguePassModel"/>
public sealed class LeaguePassModel(
    TableFacade tableFacade,
    ServerResponseMap responseMap,
    ServerCacheModel serverCacheModel,
    IUserRecordModel userRecordModel
)
    : StagePassModel<ELeaguePassStage, LeaguePassRewardInfo>(
        Kind,
        tableFacade,
        responseMap.Get<RMUser>().LeaguePass,
        responseMap.Get<RMUser>().LeaguePassReward,
        userRecordModel.CrownHighest.Select(crown => tableFacade.GetTable<TableBand>().GetBandFromCrown(crown)?.id_band ?? 0)
    ),
        ILeaguePassModel
{
    private static readonly StagePassKind<ELeaguePassStage, LeaguePassRewardInfo> Kind = new(
        "leaguePassStage",
        static tables =>
            tables
                .GetTable<TableLeaguePass>()
                .Select(row => new LeaguePassRewardInfo(row, tables.GetTable<TableBand>().GetValue(row.id_band, false))),
        ELeaguePassStageExtension.Contains,
        ELeaguePassStageExtension.GetProductId,
        ELeaguePassStageExtension.IsLeaguePassTypeItemCategory,
        static bandId => new RequestUserLeaguePass(bandId)
    );

    public ReadOnlyReactiveProperty<ELeaguePassStage> LeaguePassStage => Stage;

    public ReadOnlyReactiveProperty<bool> CompleteAllBandId => IsComplete;

    public ELeaguePassStage GetProgressLeaguePassStage() => GetProgressStage();

    public override void RequestConfirmContent() => serverCacheModel.ContentOpen.SetLeaguePassContentConfirm(true);
}
