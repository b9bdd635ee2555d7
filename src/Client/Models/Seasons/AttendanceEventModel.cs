namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;

/// <inheritdoc cref="IAttendanceEventModel"/>
/// <remarks>The server decides who takes part. New players have one month.</remarks>
public sealed class AttendanceEventModel : ModelBase, IAttendanceEventModel
{
    private const int NewbieEventPeriodDaySec = AttendanceRules.NewbieSeconds;
    private const int AttendanceEventDay = 7;

    private readonly TableFacade tableFacade;
    private readonly ITimeModel timeModel;
    private readonly RMAttendance attendance;
    private readonly RMUser user;
    private readonly ReactiveProperty<bool> initComplete = new();
    private readonly ReactiveProperty<bool> enable = new();
    private readonly ReactiveProperty<bool> receivedRewardToday = new();
    private readonly ReactiveProperty<bool> expired = new();
    private readonly ReactiveProperty<int> remainTimeSecUtilExpire = new(-1);
    private readonly ReactiveProperty<int> rewardIndex = new();
    private readonly ReactiveProperty<int> rewardGroupId = new();
    private EKind kind;

    public AttendanceEventModel(TableFacade tableFacade, ServerResponseMap responseMap, ITimeModel timeModel)
    {
        (this.tableFacade, this.timeModel) = (tableFacade, timeModel);
        (attendance, user) = (responseMap.Get<RMAttendance>(), responseMap.Get<RMUser>());
        responseMap.OnInitComplete.Where(static isComplete => isComplete).Take(1).Subscribe(_ => Initialize()).AddToModel(this);
    }

    private enum EKind
    {
        None,
        Newbie,
        Comeback,
    }

    public Observable<bool> InitComplete => initComplete;

    public ReadOnlyReactiveProperty<bool> Enable => enable;

    public ReadOnlyReactiveProperty<int> RewardIndex => rewardIndex;

    public ReadOnlyReactiveProperty<int> RewardGroupId => rewardGroupId;

    public ReadOnlyReactiveProperty<bool> ReceivedRewardToday => receivedRewardToday;

    public ReadOnlyReactiveProperty<int> RemainTimeSecUtilExpire => remainTimeSecUtilExpire;

    public ReadOnlyReactiveProperty<bool> Expired => expired;

    public bool CanReceiveReward(int index) => index == rewardIndex.Value + 1 && !receivedRewardToday.Value;

    public bool ReceivedReward(int index) => rewardIndex.Value >= index;

    public Observable<bool> CanReceiveRewardObservable(int index) =>
        rewardIndex.CombineLatest(
            enable,
            receivedRewardToday,
            (last, isEnabled, isReceived) => index == last + 1 && isEnabled && !isReceived
        );

    public Observable<bool> ReceivedRewardObservable(int index) => rewardIndex.Select(last => last >= index);

    public bool TryGetAttendanceEventInfo(out AttendanceEventInfo info)
    {
        info = default;
        switch (kind)
        {
            case EKind.Newbie:
                var newbie = attendance.NewbieEventKey.CurrentValue;
                if (tableFacade.GetTable<TableEventAttendanceNewbie>().GetValue(newbie, false) is { } n)
                    info = new(n.rid_banner, n.rid_img, n.sid_name, n.sid_info, "cannot_receive_newbie_reward_msg");
                else
                    Log.Error($"-76468|Invalid tc_event_attendance_newbie key. ({newbie})");
                break;
            case EKind.Comeback:
                var comeback = attendance.ComebackEventKey.CurrentValue;
                if (tableFacade.GetTable<TableEventAttendanceComeback>().GetValue(comeback, false) is { } c)
                    info = new(c.rid_banner, c.rid_img, c.sid_name, c.sid_info, "cannot_receive_comeback_reward_msg");
                else
                    Log.Error($"-76469|Invalid tc_event_attendance_comeback key. ({comeback})");
                break;
        }

        return info != default;
    }

    public async Task<List<ItemInfo>?> RequestAttend()
    {
        if (!enable.Value)
            return null;

        GameRequest request = kind == EKind.Newbie ? new RequestAttendanceNewbieReward() : new RequestAttendanceComebackReward();
        return await request.RequestObtained();
    }

    private void Initialize()
    {
        var expiry = user.CreateTimeU + NewbieEventPeriodDaySec;
        if (
            attendance.NewbieRewardGroupId.CurrentValue > 0
            && timeModel.GetServerUnixTimestamp() < expiry
            && attendance.NewbieAttendRewardIndex.CurrentValue < AttendanceEventDay
        )
        {
            kind = EKind.Newbie;
            Follow(attendance.NewbieLastAttendTimeU, attendance.NewbieRewardGroupId, attendance.NewbieAttendRewardIndex);
            timeModel
                .CurServerTimeStampObservable.Select(now => Math.Max(0, expiry - now))
                .TakeUntil(static left => left == 0)
                .Subscribe(left => remainTimeSecUtilExpire.Value = left, _ => Expire())
                .AddToModel(this);
        }
        else if (
            attendance.ComebackRewardGroupId.CurrentValue > 0
            && attendance.ComebackAttendRewardIndex.CurrentValue < AttendanceEventDay
        )
        {
            kind = EKind.Comeback;
            Follow(attendance.ComebackLastAttendTimeU, attendance.ComebackRewardGroupId, attendance.ComebackAttendRewardIndex);
        }

        initComplete.Value = true;
    }

    private void Follow(
        ReadOnlyReactiveProperty<int> lastTime,
        ReadOnlyReactiveProperty<int> groupId,
        ReadOnlyReactiveProperty<int> lastIndex
    )
    {
        enable.Value = true;
        lastTime
            .CombineLatest(timeModel.NextUserDayStartTimestamp, static (last, _) => last)
            .Subscribe(last =>
            {
                var now = timeModel.GetServerUnixTimestamp();
                receivedRewardToday.Value = last <= now && now < last + ApiServerTime.DaySeconds;
            })
            .AddToModel(this);
        groupId.Subscribe(id => rewardGroupId.Value = id).AddToModel(this);
        lastIndex
            .Subscribe(index =>
            {
                if (index >= AttendanceEventDay)
                    enable.Value = false;
                rewardIndex.Value = index;
            })
            .AddToModel(this);
    }

    private void Expire()
    {
        if (isDisposed)
            return;

        enable.Value = false;
        expired.Value = true;
    }
}
