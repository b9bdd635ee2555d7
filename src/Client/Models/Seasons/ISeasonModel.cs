namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

public enum EPassState
{
    None = 0,
    Pass = 1,
    PassPlus = 2,
}

/// <summary>The season that runs, and how the player stands in it.</summary>
public interface ISeasonModel
{
    ReadOnlyReactiveProperty<int> SeasonId { get; }

    ReadOnlyReactiveProperty<int> SeasonStartTime { get; }

    /// <summary>When the next season begins.</summary>
    ReadOnlyReactiveProperty<int> SeasonEndTime { get; }

    /// <summary>Of the season; the first is 1.</summary>
    ReadOnlyReactiveProperty<int> Week { get; }

    /// <summary>Whether the player has bought this season's pass.</summary>
    ReadOnlyReactiveProperty<bool> Pass { get; }

    ReadOnlyReactiveProperty<bool> PassPlus { get; }

    ReadOnlyReactiveProperty<EPassState> PassState { get; }

    ReadOnlyReactiveProperty<int> PassGift { get; }

    ReadOnlyReactiveProperty<int> Crown { get; }

    /// <summary>The crowns before they last changed.</summary>
    int OldCrown { get; }

    ReadOnlyReactiveProperty<int> CrownHighest { get; }

    ReadOnlyReactiveProperty<int> CrownReward { get; }

    ReadOnlyReactiveProperty<int> PrevCrown { get; }

    /// <summary>An earlier season whose souls can still be cashed in; 0 for none.</summary>
    ReadOnlyReactiveProperty<int> UnsettledSeasonId { get; }

    ReadOnlyReactiveProperty<int> Strike { get; }

    ReadOnlyReactiveProperty<int> BandId { get; }

    ReadOnlyReactiveProperty<int> Arena { get; }

    ReadOnlyReactiveProperty<int> League { get; }

    ReadOnlyReactiveProperty<int> Soul { get; }

    /// <summary>A new season has begun.</summary>
    Observable<Unit> OnChangeSeason { get; }

    /// <summary>The ranked players of the season before for whom the clan's reward was taken.</summary>
    IReadOnlyReactiveList<int> AlreadyGetRewardPrevSeasonRankUserIds { get; }

    /// <summary>The crown records for which it was taken.</summary>
    IReadOnlyReactiveList<int> AlreadyGetRewardCrownRecords { get; }

    RMSeason.SeasonSchema? GetSeasonInfo(int seasonId);

    /// <returns>The last season before this one in which the player played; 0 and none for a newcomer.</returns>
    (int SeasonId, RMSeason.SeasonSchema? Info) GetPrevPlayedSeasonInfo();

    /// <summary>Cashes in the souls of <see cref="UnsettledSeasonId"/>.</summary>
    Task<bool> RequestSeasonSettle();
}
