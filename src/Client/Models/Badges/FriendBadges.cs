namespace Vorn.Tiel.Model;

using R3;
using Vorn.CommonData.Enum;

public sealed class CountFriendInvite(IFriendModel friendModel)
    : NotiInfo(ENotiIconType.RedNumber, friendModel.NewInviteUserIds.ObserveCount(true));

public sealed class ExistFriendInvite(IFriendModel friendModel)
    : NotiInfo(ENotiIconType.Red, friendModel.NewInviteUserIds.ObserveCount(true).Select(static count => count > 0));

public sealed class CountNewFriend(IFriendModel friendModel)
    : NotiInfo(ENotiIconType.RedNumber, friendModel.NewFriendUserIds.ObserveCount(true));

public sealed class IsNewlyFriendUserId(IFriendModel friendModel, int userId)
    : NotiInfo(ENotiIconType.Red, friendModel.NewFriendUserIds.ObserveContains(userId));

public sealed class CountInviteReward(IInviteEntryModel inviteEntryModel)
    : NotiInfo(ENotiIconType.RedNumber, inviteEntryModel.ReceivableAllRewardCount);

/// <summary>A friend wants to play.</summary>
public sealed class ExistFriendBattleJoinRequest(IFriendBattleInviteModel inviteModel)
    : NotiInfo(ENotiIconType.Red, inviteModel.InviteInfo.Select(static info => info != null));

/// <summary>A friend wants to play in one mode. Whoever shows it makes it.</summary>
public class ExistFriendBattleJoinRequestForGameMode : NotiInfo
{
    public ExistFriendBattleJoinRequestForGameMode(IFriendBattleInviteModel inviteModel, GameMode gameMode)
        : this(inviteModel, invited => Predicate(gameMode, invited)) { }

    protected ExistFriendBattleJoinRequestForGameMode(IFriendBattleInviteModel inviteModel, System.Func<GameMode, bool> counts)
        : base(ENotiIconType.Red, inviteModel.InviteInfo.Select(info => info != null && counts(info.GameMode))) { }

    private static bool Predicate(GameMode gameMode, GameMode inviteGameMode) => gameMode == inviteGameMode;
}

/// <summary>A friend wants to play any raid.</summary>
public sealed class ExistFriendBattleJoinRequestForRaid(IFriendBattleInviteModel inviteModel)
    : ExistFriendBattleJoinRequestForGameMode(inviteModel, static mode => mode.HasTag_Raid());
