namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Tiel.Model;

/// <summary>What members may do with their clan. Each asks the player first, where that is due, and says when it is done.</summary>
public interface IUserClanAction
{
    /// <summary>Says which of these to offer.</summary>
    IUserClanActionAuthority Authority { get; }

    /// <summary>Opens the clan's settings and sends what changed.</summary>
    void DoConfigAction();

    /// <summary>Lets the leader write to everybody.</summary>
    void DoSendMailAction();

    /// <summary>Opens the list of those who want to join.</summary>
    void DoAcceptJoinAction();

    /// <returns>Whether the server has done it; so do the others.</returns>
    Task<bool> RequestAcceptRequestJoin(int userId);

    Task<bool> RequestRejectRequestJoin(int userId);

    Task<bool> RequestInvite(int userId);

    /// <summary>Hands the clan over.</summary>
    Task<bool> RequestChangeMaster(int userId);

    Task<bool> RequestChangeGradeUp(int userId);

    Task<bool> RequestChangeGradeDown(int userId);

    Task<bool> RequestBan(int userId);
}
