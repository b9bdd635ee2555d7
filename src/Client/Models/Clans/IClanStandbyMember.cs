namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>Who waits to be let into the player's clan.</summary>
public interface IClanStandbyMember
{
    /// <summary>By their user ids.</summary>
    IReadOnlyReactiveDictionary<int, ClanMemberInfo> StandbyMemberList { get; }

    /// <summary>Asks the server, unless it has told of all changes.</summary>
    /// <returns>False when the server refused: there may be others than the list says.</returns>
    Task<bool> RequestGetStandbyMemberInfo();
}
