namespace Vorn.Tiel.Model;

using R3;

public static class SeasonModelExtension
{
    /// <summary>Whether another player, who last bought the pass of a season, has the present one.</summary>
    public static Observable<bool> HasPass(this ISeasonModel? seasonModel, Observable<int> passSeason) =>
        seasonModel is null
            ? Observable.Return(false)
            : passSeason.CombineLatest(seasonModel.SeasonId, static (bought, now) => bought > 0 && bought == now);
}
