namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <summary>Who has the most crowns of a season, and how the player stands among them.</summary>
public interface IRankModel
{
    /// <summary>The player's own row, once the ranking of the season has been fetched. Only this season and the last have one.</summary>
    ISeasonCrownRankItemModel? GetUserSeasonCrownRankItemModel(int season);

    /// <param name="isInBackground">Whether it is the game itself that wants to know.</param>
    /// <returns>None when the server refuses again and again.</returns>
    Task<ISeasonCrownRankModel?> GetSeasonCrownRankModel(int season, bool isInBackground = false);
}

/// <inheritdoc cref="IRankModel"/>
public sealed class RankModel : ModelBase, IRankModel
{
    private const int MostRequests = 5;

    private readonly RMUser user;
    private readonly ISeasonModel seasonModel;
    private readonly Dictionary<int, SeasonRank> seasonRanks = [];

    /// <summary>The player's rows, by season.</summary>
    private readonly Dictionary<int, ExtraDataSeasonRank.RankInfo> userRanks = [];

    /// <summary>Seconds for which the ranking of the present season stays good.</summary>
    private int refreshCooltime;

    public RankModel(ServerResponseMap responseMap, TableFacade tableFacade, ISeasonModel seasonModel)
    {
        (user, this.seasonModel) = (responseMap.Get<RMUser>(), seasonModel);
        tableFacade
            .GetTable<TableCommon>()
            .OnInitComplete()
            .Subscribe(common => refreshCooltime = common.GetIntValueOrDefault("ranking_refresh_sec", 0))
            .AddToModel(this);

        // What was fetched while a season ran isn't how it has ended, and the player's row has the name of that time.
        Observable
            .CombineLatest(seasonModel.SeasonId, user.Nick, user.ClanName, static (_, _, _) => Unit.Default)
            .Subscribe(_ =>
            {
                seasonRanks.Clear();
                userRanks.Clear();
            })
            .AddToModel(this);
    }

    private int CurrentSeason => seasonModel.SeasonId.CurrentValue;

    public ISeasonCrownRankItemModel? GetUserSeasonCrownRankItemModel(int season) =>
        HasUserRank(season) ? userRanks.GetValueOrDefault(season) : null;

    public async Task<ISeasonCrownRankModel?> GetSeasonCrownRankModel(int season, bool isInBackground = false)
    {
        if (season < 1)
        {
            Log.Error($"-76365|시즌은 1보다 작을 수 없다.({season})");
            return null;
        }

        var now = ApiServerTime.GetServerUnixTimestamp();
        if (!seasonRanks.TryGetValue(season, out var known))
        {
            var ranking = await RequestSeasonCrownRank(CurrentSeason == season + 1, isInBackground);
            if (ranking is not null || !HasUserRank(season))
                seasonRanks.TryAdd(season, new SeasonRank { CreateTime = now, SeasonCrownRankModel = ranking });
            return Rank(season, ranking);
        }

        if (season != CurrentSeason || now < known.CreateTime + refreshCooltime)
            return known.SeasonCrownRankModel;

        (known.CreateTime, known.SeasonCrownRankModel) = (now, null);
        return Rank(season, known.SeasonCrownRankModel = await RequestSeasonCrownRank(false, isInBackground));
    }

    private async Task<ISeasonCrownRankModel?> RequestSeasonCrownRank(bool prev, bool isInBackground)
    {
        var request = await this.Insist(
            MostRequests,
            TimeSpan.Zero,
            () => isInBackground ? new RequestSeasonRanking(prev).InBackground() : new RequestSeasonRanking(prev)
        );
        return request?.GetExtraData<ExtraDataSeasonRank>("ranking_crown");
    }

    private bool HasUserRank(int season) => season == CurrentSeason || season + 1 == CurrentSeason;

    /// <summary>Gives the player the place that the ranking tells. Crowns and looks stay those of the first time.</summary>
    private ISeasonCrownRankModel? Rank(int season, ISeasonCrownRankModel? ranking)
    {
        if (ranking is null || !HasUserRank(season))
            return ranking;

        if (!userRanks.TryGetValue(season, out var row))
        {
            row = new ExtraDataSeasonRank.RankInfo(
                user.UserId,
                user.Nick.CurrentValue,
                ranking.UserCrown,
                ranking.UserPassSeason,
                user.FavoriteCardId.CurrentValue,
                user.ClanMark.CurrentValue,
                user.ClanName.CurrentValue
            );
            userRanks.Add(season, row);
        }

        row.Rank = ranking.UserRank;
        return ranking;
    }

    /// <summary>A ranking as it was fetched; none after a failure.</summary>
    private sealed class SeasonRank
    {
        public int CreateTime { get; set; }

        public ISeasonCrownRankModel? SeasonCrownRankModel { get; set; }
    }
}
