namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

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

    public Observable<bool> CanAcceptJoinForEgoClan() => userGrade.Select(ClanRules.IsElder);

    public Observable<bool> CanAcceptJoin(int targetClanId) => egoClanId.Select(id => id == targetClanId).And(CanAcceptJoinForEgoClan());

    public Observable<bool> CanConfig(int targetClanId) =>
        userGrade.Select(grade => targetClanId == egoClanId.CurrentValue && grade is EClanMemberGrade.Master or EClanMemberGrade.SubMaster);

    public Observable<bool> CanSendMail(int targetClanId) =>
        userGrade.Select(grade => targetClanId == egoClanId.CurrentValue && grade == EClanMemberGrade.Master);

    public Observable<bool> CanInvite(int targetUserId, int targetClanId) => Observable.Return(false);

    public Observable<bool> CanChangeMaster(int targetUserId) =>
        Can(targetUserId, static (own, target) => ClanRules.MayChange(own, target, EClanMemberGrade.Master));

    public Observable<bool> CanChangeGradeUp(int targetUserId) =>
        Can(targetUserId, static (own, target) => target > EClanMemberGrade.SubMaster && ClanRules.MayChange(own, target, target - 1));

    public Observable<bool> CanChangeGradeDown(int targetUserId) =>
        Can(targetUserId, static (own, target) => ClanRules.MayChange(own, target, target + 1));

    public Observable<bool> CanBan(int targetUserId) =>
        Can(targetUserId, static (own, target) => ClanRules.IsElder(own) && target == EClanMemberGrade.Normal);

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
