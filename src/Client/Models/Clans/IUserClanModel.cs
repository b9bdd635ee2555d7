namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>A clan and who is in it. Both go on changing with the server's answers.</summary>
public readonly record struct ClanInfoAndMember(ClanInfo ClanInfo, IReadOnlyReactiveDictionary<int, ClanMemberInfo> ClanMemberInfos);

/// <summary>The player's own clan, and the ways into and out of it.</summary>
public interface IUserClanModel
{
    /// <summary>Whether the server has told of the player.</summary>
    ReadOnlyReactiveProperty<bool> IsInitialized { get; }

    ReadOnlyReactiveProperty<bool> IsInClan { get; }

    /// <summary>0 without a clan.</summary>
    ReadOnlyReactiveProperty<int> ClanId { get; }

    ReadOnlyReactiveProperty<string?> ClanName { get; }

    ReadOnlyReactiveProperty<int> ClanMark { get; }

    ReadOnlyReactiveProperty<int> ClanLevel { get; }

    /// <summary>By the members' user ids.</summary>
    IReadOnlyReactiveDictionary<int, ClanMemberInfo> UserClanMemberInfo { get; }

    /// <summary>The clan that the player wants to join; 0 for none.</summary>
    ReadOnlyReactiveProperty<int> ApplyClanId { get; }

    /// <summary>Asks the server first, if that is due.</summary>
    Task<ClanInfoAndMember> GetEgoClanInfo();

    /// <summary>What is known without asking.</summary>
    ClanInfoAndMember GetCachedEgoClanInfo();

    /// <param name="forceRequest">Asks although the last answer is fresh.</param>
    /// <returns>False when the server refused.</returns>
    Task<bool> RequestEgoClanInfo(bool forceRequest);

    /// <summary>Joins an open clan, or applies to one that lets members decide.</summary>
    Task<bool> RequestJoin(int clanId, string message);

    Task<bool> RequestLeave();

    /// <param name="joinMethod">A value of <see cref="EClanJoinMethod"/>.</param>
    /// <param name="joinLimit">Crowns that whoever joins must have.</param>
    /// <param name="country">Not sent.</param>
    Task<bool> RequestCreate(string clanName, int clanMark, int joinMethod, int joinLimit, string clanBanner, string country);
}
