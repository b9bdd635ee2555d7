namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Table;

/// <summary>What members ask the clan for, and how much the player may ask and give. Times are the server's.</summary>
public interface IClanRequestModel
{
    ClanRequest? GetClanRequestInfo(int requestId);

    /// <summary>Requests are gone, and their messages with them.</summary>
    Subject<Unit> OnRefreshExpired { get; }

    /// <summary>Gives a card.</summary>
    Task<bool> RequestDonate(int requestId);

    /// <summary>Takes the gold that a member's season pass has for everybody.</summary>
    Task<bool> RequestRewardPassGoldGift(int requestId);

    /// <summary>Asks for copies of a card.</summary>
    Task<bool> RequestCardRequest(int cardId);

    /// <summary>Points that the player has got today for cards given.</summary>
    ReadOnlyReactiveProperty<int> CurDonateCardDailyPoint { get; }

    ReadOnlyReactiveProperty<int> MaxDonateCardDailyPoint { get; }

    /// <summary>When they begin from 0 again.</summary>
    ReadOnlyReactiveProperty<int> ResetPointTimestamp { get; }

    /// <summary>New members have to wait until then before they give; 0 without a clan.</summary>
    ReadOnlyReactiveProperty<int> CanDonateAfterClanJoinTimestamp { get; }

    /// <summary>None for cards that nobody can give.</summary>
    ReadOnlyReactiveProperty<int>? GetMaxDonateCountPerOnRequest(ECardGrade grade);

    /// <summary>Follows whether the player may give a copy to a request.</summary>
    /// <param name="card">The player's own card of that kind.</param>
    Observable<DonationObstacles> ObserveObstacles(ClanRequest request, CardInfo card);

    ReadOnlyReactiveProperty<int> LastCardRequestTime { get; }

    /// <summary>Seconds until the player may ask again; below 1 when they may.</summary>
    ReadOnlyReactiveProperty<int> CanCardRequestByCoolTime { get; }

    ReadOnlyReactiveProperty<bool> CanCardRequestByUserLevel { get; }

    /// <summary>Whether today epic cards can be asked for.</summary>
    ReadOnlyReactiveProperty<bool> IsBonusRequestCardDay { get; }

    ReadOnlyReactiveProperty<bool> IsEpicRequestedToday { get; }
}
