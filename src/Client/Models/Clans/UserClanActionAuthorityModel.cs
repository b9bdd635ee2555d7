namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <inheritdoc cref="IUserClanActionAuthority"/>
public sealed class UserClanActionAuthorityModel : ModelBase, IUserClanActionAuthority
{
    private readonly ReactiveProperty<EClanMemberGrade> userGrade = new();
    private readonly ReadOnlyReactiveProperty<int> egoClanId;
    private readonly RMClanMemberList members;
    private readonly RMUser user;

    public UserClanActionAuthorityModel(ServerResponseMap responseMap)
    {
        (user, members) = (responseMap.Get<RMUser>(), responseMap.Get<RMClanMemberList>());
        var clan = responseMap.Get<RMClan>();
        egoClanId = user.ClanId;
        ServerResponseMapObservable
            .OnInitComplete(user, clan, members)
            .SelectMany(_ =>
                egoClanId.CombineLatest(
                    clan.Data.ClanId,
                    members.OnSyncComplete.Now(),
                    (own, shown, _) => own > 0 && shown > 0 ? GetTargetUserGrade(user.UserId) : EClanMemberGrade.None
                )
            )
            .Subscribe(grade => userGrade.Value = grade)
            .AddToModel(this);
        userGrade.AddToModel(this);
    }

    public Observable<bool> CanAcceptJoinForEgoClan() =>
        userGrade.Select(static grade => grade is EClanMemberGrade.Master or EClanMemberGrade.SubMaster or EClanMemberGrade.Elder);

    public Observable<bool> CanAcceptJoin(int targetClanId) => egoClanId.Select(id => id == targetClanId).And(CanAcceptJoinForEgoClan());

    public Observable<bool> CanConfig(int targetClanId) =>
        userGrade.Select(grade => targetClanId == egoClanId.CurrentValue && grade is EClanMemberGrade.Master or EClanMemberGrade.SubMaster);

    public Observable<bool> CanSendMail(int targetClanId) =>
        userGrade.Select(grade => targetClanId == egoClanId.CurrentValue && grade == EClanMemberGrade.Master);

    public Observable<bool> CanInvite(int targetUserId, int targetClanId) => Observable.Return(false);

    public Observable<bool> CanChangeMaster(int targetUserId) =>
        Can(targetUserId, static (own, target) => own == EClanMemberGrade.Master && target == EClanMemberGrade.SubMaster);

    public Observable<bool> CanChangeGradeUp(int targetUserId) =>
        Can(
            targetUserId,
            static (own, target) =>
                (own, target)
                    is
                        (EClanMemberGrade.Master, EClanMemberGrade.Elder or EClanMemberGrade.Normal)
                        or
                        (EClanMemberGrade.SubMaster, EClanMemberGrade.Normal)
        );

    public Observable<bool> CanChangeGradeDown(int targetUserId) =>
        Can(
            targetUserId,
            static (own, target) =>
                (own, target)
                    is
                        (EClanMemberGrade.Master, EClanMemberGrade.SubMaster or EClanMemberGrade.Elder)
                        or
                        (EClanMemberGrade.SubMaster, EClanMemberGrade.Elder)
        );

    public Observable<bool> CanBan(int targetUserId) =>
        Can(
            targetUserId,
            static (own, target) =>
                own is EClanMemberGrade.Master or EClanMemberGrade.SubMaster or EClanMemberGrade.Elder && target == EClanMemberGrade.Normal
        );

    public bool IsInEgoClan(int targetUserId) => members.Any(member => member.UserId == targetUserId);

    /// <summary>None for whoever isn't in the player's clan.</summary>
    public EClanMemberGrade GetTargetUserGrade(int targetUserId) =>
        members.FirstOrDefault(member => member.UserId == targetUserId)?.MemberGrade.Value ?? EClanMemberGrade.None;

    /// <summary>Nobody acts on themselves.</summary>
    private Observable<bool> Can(int targetUserId, Func<EClanMemberGrade, EClanMemberGrade, bool> may) =>
        userGrade.CombineLatest(
            members.OnSyncComplete.Now(),
            (grade, _) => targetUserId != user.UserId && may(grade, GetTargetUserGrade(targetUserId))
        );
}
