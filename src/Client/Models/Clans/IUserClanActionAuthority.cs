namespace Vorn.Tiel.Model;

using R3;

/// <summary>What the player may do in clans. Each answer follows promotions and the list of members.</summary>
public interface IUserClanActionAuthority
{
    /// <summary>Let players into the player's own clan, or refuse them.</summary>
    Observable<bool> CanAcceptJoinForEgoClan();

    /// <summary>The same for a clan that is shown.</summary>
    Observable<bool> CanAcceptJoin(int targetClanId);

    /// <summary>Change how the clan looks and who may join.</summary>
    Observable<bool> CanConfig(int targetClanId);

    /// <summary>Write to all members.</summary>
    Observable<bool> CanSendMail(int targetClanId);

    /// <summary>Nobody may: players come by themselves.</summary>
    Observable<bool> CanInvite(int targetUserId, int targetClanId);

    /// <summary>Hand the clan over to a member.</summary>
    Observable<bool> CanChangeMaster(int targetUserId);

    Observable<bool> CanChangeGradeUp(int targetUserId);

    Observable<bool> CanChangeGradeDown(int targetUserId);

    /// <summary>Throw a member out.</summary>
    Observable<bool> CanBan(int targetUserId);
}
