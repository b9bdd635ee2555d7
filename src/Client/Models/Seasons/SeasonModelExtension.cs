namespace Vorn.Tiel.Model;

using R3;
using Vorn.Tiel.Rules;

public static class SeasonModelExtension
{
    public static Observable<SeasonSpan> GetSpan(this ISeasonModel seasonModel) =>
        seasonModel.SeasonId.CombineLatest(
            seasonModel.SeasonStartTime,
            seasonModel.SeasonEndTime,
            static (season, start, end) => new SeasonSpan(season, start, end)
        );

    /// <summary>Whether another player, who last bought the pass of a season, has the present one.</summary>
    public static Observable<bool> HasPass(this ISeasonModel? seasonModel, Observable<int> passSeason) =>
        seasonModel is null
            ? Observable.Return(false)
            : passSeason.CombineLatest(seasonModel.SeasonId, static (bought, now) => bought > 0 && bought == now);
}
