namespace Vorn.Tiel.ApiServerResponseMap;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;

/// <summary>The best players of a season, as others read them.</summary>
public interface ISeasonCrownRankModel
{
    int Season { get; }

    /// <summary>Below 1 when the player has none.</summary>
    int UserRank { get; }

    int UserCrown { get; }
    int UserPassSeason { get; }
    IReadOnlyList<ISimpleSeasonCrownRankItemModel> PrevRank3 { get; }
    IReadOnlyList<ISeasonCrownRankItemModel> Rank100 { get; }
}

public interface ISimpleSeasonCrownRankItemModel
{
    int UserId { get; }
    string? NickName { get; }
    int PassSeason { get; }
    int Crown { get; }

    /// <summary>Players with the same number of crowns share one.</summary>
    int Rank { get; set; }
}

public interface ISeasonCrownRankItemModel : ISimpleSeasonCrownRankItemModel
{
    int CardId { get; }
    int ClanMarkId { get; }
    string? ClanName { get; }
    int ClanId { get; }
}

public sealed partial class ExtraDataSeasonRank : ISeasonCrownRankModel
{
    private readonly List<RankInfo> rank100 = [];
    private readonly List<SimpleRankInfo> prevRank3 = [];

    /// <summary>In the server's order.</summary>
    public IReadOnlyList<ISeasonCrownRankItemModel> Rank100 => rank100;

    /// <summary>The best of the season before, in the server's order.</summary>
    public IReadOnlyList<ISimpleSeasonCrownRankItemModel> PrevRank3 => prevRank3;

    private partial void ReadRank100(JsonData json) => Read(json.GetValue("top100"), rank100);

    private partial void ReadPrevRank3(JsonData json) => Read(json.GetValue("prev_top3"), prevRank3);

    private static void Read<T>(JsonData? json, List<T> rows)
        where T : SimpleRankInfo, new()
    {
        foreach (var item in json?.Items ?? [])
        {
            var row = new T();
            row.UpdateFromJson(item);
            rows.Add(row);
        }

        foreach (var row in rows)
            row.Rank = 1 + rows.Count(other => other.Crown > row.Crown);
    }

    public partial class SimpleRankInfo : ISimpleSeasonCrownRankItemModel
    {
        public SimpleRankInfo() { }

        protected SimpleRankInfo(int userId, string? nickName, int crown, int passSeason)
        {
            this.userId = userId;
            this.nickName = nickName;
            this.crown = crown;
            this.passSeason = passSeason;
        }

        public int Rank { get; set; }
    }

    public sealed partial class RankInfo : ISeasonCrownRankItemModel
    {
        public RankInfo() { }

        /// <summary>A row for the player, who may not be among the best.</summary>
        public RankInfo(int userId, string? nickName, int crown, int passSeason, int cardId, int clanMarkId, string? clanName)
            : base(userId, nickName, crown, passSeason)
        {
            this.cardId = cardId;
            this.clanMarkId = clanMarkId;
            this.clanName = clanName;
        }
    }
}
