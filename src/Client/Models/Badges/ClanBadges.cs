namespace Vorn.Tiel.Model;

using R3;

/// <summary>Players who want to join, for those who may let them in.</summary>
public sealed class CountClanApplicant(IClanStandbyMember standbyMember, IUserClanActionAuthority authority)
    : NotiInfo(ENotiIconType.RedNumber, Observe(standbyMember, authority))
{
    internal static Observable<int> Observe(IClanStandbyMember standbyMember, IUserClanActionAuthority authority) =>
        authority
            .CanAcceptJoinForEgoClan()
            .CombineLatest(standbyMember.StandbyMemberList.ObserveCount(true), static (canAccept, count) => canAccept ? count : 0);
}

public sealed class ExistClanApplicant(IClanStandbyMember standbyMember, IUserClanActionAuthority authority)
    : NotiInfo(ENotiIconType.Red, CountClanApplicant.Observe(standbyMember, authority).Select(static count => count > 0));

/// <summary>The player may ask the clan for a card now.</summary>
public class CanClanRequestCard : NotiInfo
{
    public CanClanRequestCard(IUserClanModel userClanModel, IClanRequestModel clanRequestModel)
        : this(ENotiIconType.Green, userClanModel, clanRequestModel) { }

    protected CanClanRequestCard(ENotiIconType iconType, IUserClanModel userClanModel, IClanRequestModel clanRequestModel)
        : base(
            iconType,
            userClanModel.IsInClan.CombineLatest(
                clanRequestModel.CanCardRequestByUserLevel,
                clanRequestModel.CanCardRequestByCoolTime,
                static (isInClan, hasLevel, coolTime) => isInClan && hasLevel && coolTime < 1
            )
        ) { }
}

public sealed class CountClanRequestCard(IUserClanModel userClanModel, IClanRequestModel clanRequestModel)
    : CanClanRequestCard(ENotiIconType.GreenNumber, userClanModel, clanRequestModel);

/// <summary>The player has never looked into the chat of the clan.</summary>
public sealed class ExistUnreadEgoClan(IUserClanModel userClanModel, INewContentsModel contents)
    : NotiInfo(
        ENotiIconType.Red,
        userClanModel.ClanId.CombineLatest(contents.LastClanId, static (clanId, lastClanId) => clanId != 0 && clanId != lastClanId)
    );
