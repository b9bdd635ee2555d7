namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="IArenaModel"/>
public sealed class ArenaModel : ModelBase, IArenaModel
{
    public ArenaModel(SeasonScheduleModel seasonModel, TableFacade tableFacade, ServerResponseMap responseMap)
    {
        BoostTimeU = responseMap.Get<RMLastTimestamp>().BuffUnlockBoxTimeU;
        var rows = seasonModel.SeasonId.Select(season => tableFacade.GetTable<TableCrownReward>().GetSeasonRewards(season));
        var receivable = seasonModel.CrownReward.CombineLatest(
            seasonModel.CrownHighest,
            rows,
            static (taken, highest, rows) => rows.Where(row => taken < row.crown && row.crown <= highest).ToArray()
        );
        ReceivableRewardCount = receivable.Select(static rows => rows.Length).ToReadOnlyReactiveProperty().AddToModel(this);
        ReceivableReward = receivable
            .Select(static rows => rows.MinBy(static row => row.crown))
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);

        var bands = tableFacade.GetTable<TableBand>();
        ObjectiveReward = seasonModel
            .CrownReward.CombineLatest(
                seasonModel.CrownHighest,
                seasonModel.BandId,
                rows,
                (taken, highest, band, rows) =>
                    bands.GetValue(band, false) is { } present && bands.GetValue(band + 1, false) is { } next
                        ? rows.Where(row => present.crown <= row.crown && row.crown < next.crown)
                            .Where(row => row.crown > highest && row.crown > taken)
                            .MinBy(static row => row.crown)
                        : null
            )
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);
    }

    public ReadOnlyReactiveProperty<int> ReceivableRewardCount { get; }

    public ReadOnlyReactiveProperty<tc_crown_reward?> ReceivableReward { get; }

    public ReadOnlyReactiveProperty<tc_crown_reward?> ObjectiveReward { get; }

    public ReadOnlyReactiveProperty<int> BoostTimeU { get; }

    /// <summary>Whether boxes of a band can be unlocked faster for a while.</summary>
    public static bool IsEnableBoostReward(int bandId) => bandId > 0;

    public async Task<List<ItemInfo>?> RequestReceive(int crown)
    {
        var request = new RequestCrownReward(crown);
        var obtained = await request.RequestObtained();
        if (request.IsError)
            Log.Error("-76113|RequestCrownReward Failed..");
        return obtained;
    }
}
