namespace Vorn.Tiel.UI;

using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Seven gifts, one for each day on which the player is there.</summary>
[ResourceKey("Window_Event_Attendance")]
public sealed class WindowAttendanceEventPresenter : WindowPresenter<AttendanceEventInfo>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IAttendanceEventModel attendanceEventModel = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly Image bannerImage = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextSetter eventDescText = null!;

    [Part]
    private readonly SceneObject timeSection = null!;

    [Part]
    private readonly TextSetterForTime remainTimeText = null!;

    [Part]
    private readonly SceneObject expiredText = null!;

    /// <summary>In the order of the days.</summary>
    [Part]
    private readonly SlotAttendanceEventRewardPresenter[] rewardPresenters = [];

    protected override void OnSetup(AttendanceEventInfo info)
    {
        bannerImage.SetSprite(spriteAssetContainer, info.RidImage);
        titleText.SetText(info.SidName);
        eventDescText.SetText(info.SidInfo);
        attendanceEventModel.RemainTimeSecUtilExpire.Subscribe(ShowTime).DisposeOnHide(this);
        var group = attendanceEventModel.RewardGroupId.CurrentValue;
        var rewards = tableFacade.GetTable<TableEventAttendanceReward>().Where(row => row.id_reward_group == group);
        foreach (var (slot, row) in rewardPresenters.Zip(rewards))
            slot.HideOnHide(this)
                .Show(
                    row.index,
                    info.SidMessage,
                    new ItemInfo(row.id_item, row.cnt),
                    attendanceEventModel.CanReceiveRewardObservable(row.index),
                    attendanceEventModel.ReceivedRewardObservable(row.index)
                );
        attendanceEventModel.Expired.Subscribe(ShowEnd).DisposeOnHide(this);
    }

    private void ShowTime(int seconds)
    {
        timeSection.SetActive(seconds > 0);
        if (seconds > 0)
            remainTimeText.SetText(seconds);
    }

    private void ShowEnd(bool isOver)
    {
        expiredText.SetActive(isOver);
        foreach (var slot in rewardPresenters)
            slot.Object.SetGrayScale(isOver);
    }
}
