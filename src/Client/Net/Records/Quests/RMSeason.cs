namespace Vorn.Tiel.ApiServerResponseMap;

using System.Collections.Generic;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;

/// <summary>The player's seasons, by season number.</summary>
public sealed partial class RMSeason : AssociatedList<RMSeason.SeasonSchema, int>
{
    public sealed partial class SeasonSchema
    {
        /// <summary>Rewards taken already.</summary>
        public MetaJsonData Meta { get; } = new();

        /// <summary>The ranked players of the season before for whom the clan's reward was taken.</summary>
        public List<int> AlreadyGetRewardPrevSeasonRankUserIds { get; } = [];

        /// <summary>The crown records for which it was taken.</summary>
        public List<int> AlreadyGetRewardCrownRecords { get; } = [];

        private partial void ReadMeta(JsonData json)
        {
            Meta.UpdateFromJson(json.GetValue("meta_reward"));
            Read("prev_rank_reward", AlreadyGetRewardPrevSeasonRankUserIds);
            Read("crown_record_reward", AlreadyGetRewardCrownRecords);
        }

        private void Read(string key, List<int> target)
        {
            if (Meta.JsonData?.GetValue(key) is { IsArray: true })
                Meta.JsonData.TryGetIntList(key, target);
        }
    }
}
