namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

public sealed class CountArenaReward(IArenaModel arenaModel) : NotiInfo(ENotiIconType.RedNumber, arenaModel.ReceivableRewardCount);

/// <summary>Cards with copies enough for their next level. Gold doesn't matter here.</summary>
public sealed class CountCanLevelUpCard(TableFacade tableFacade, ServerResponseMap responseMap)
    : NotiInfo(
        ENotiIconType.GreenNumber,
        responseMap
            .Get<RMCard>()
            .OnSyncComplete.Now()
            .Select(_ =>
                responseMap
                    .Get<RMCard>()
                    .Container.Count(card =>
                        IsCardUpgradable(tableFacade, card.Key, card.Value.Level.CurrentValue, card.Value.Count.CurrentValue)
                    )
            )
    )
{
    private static bool IsCardUpgradable(TableFacade tableFacade, int id, int level, int count) =>
        tableFacade.GetTable<TableCard>().GetValue(id, false) is { } card
        && tableFacade.GetTable<TableCardLv>().GetValue(card.grade, level + 1, false) is { } next
        && next.req_card <= count;
}

/// <summary>Points that the chosen deck could still spend on masteries.</summary>
public sealed class NotiInfoCountMasteryPoint(IUserInfo userInfo, IPresetModel presetModel)
    : NotiInfo(
        ENotiIconType.RedNumber,
        presetModel
            .SelectDeckId.CombineLatest(userInfo.MasteryPoint, static (deckId, points) => (deckId, points))
            .Select(latest =>
                presetModel.GetMasteryAccessor(latest.deckId) is { } masteries
                    ? masteries.TotalPoint.Select(spent => Math.Max(latest.points - spent, 0))
                    : Observable.Never<int>()
            )
            .Switch()
    );

public sealed class NotiInfoExistAttendanceReward(IAttendanceEventModel attendanceModel)
    : NotiInfo(ENotiIconType.Red, attendanceModel.ReceivedRewardToday.Not());

public sealed class NotiInfoExistSeasonAttendanceReward(ISeasonAttendanceEventModel attendanceModel)
    : NotiInfo(
        ENotiIconType.Red,
        attendanceModel
            .CanReceiveObservable()
            .CombineLatest(attendanceModel.CanReceiveLastObservable(), static (canReceive, canReceiveLast) => canReceive || canReceiveLast)
    );

/// <summary>Whoever shows it knows that the mail has an emoticon to take.</summary>
public sealed class NotiInfoIsEmoticonItemInMail() : NotiInfo(ENotiIconType.Red, Observable.Return(true));

public sealed class NotiInfoUnlockedVictoryBox(ServerResponseMap responseMap)
    : NotiInfo(
        ENotiIconType.RedNumber,
        Observable
            .CombineLatest(responseMap.Get<RMVBox>().GetVBoxModels().Select(static box => box.Unlocked))
            .Select(static unlocked => unlocked.Count(static isUnlocked => isUnlocked))
    );

/// <summary>Mail that the player hasn't seen, or with something left to take. Follows whatever has told last.</summary>
public sealed class NotiInfoUnreadMail(ServerResponseMap responseMap, IMailBoxModel mailBoxModel, INewMailEvent? newMailEvent = null)
    : NotiInfo(ENotiIconType.Red, Observe(responseMap.Get<RMUser>(), responseMap.Get<RMMailBox>(), mailBoxModel, newMailEvent))
{
    private static Observable<bool> Observe(RMUser user, RMMailBox mails, IMailBoxModel mailBoxModel, INewMailEvent? newMailEvent)
    {
        return Observable
            .Merge(
                user.OnInitComplete.Merge(mails.OnSyncComplete).Select(_ => IsUnread()),
                mailBoxModel.OnReadAsObservable().Select(readId => readId < mails.GetLastMailId()),
                newMailEvent?.Value.Select(isNew => isNew || IsUnread()) ?? Observable.Empty<bool>()
            )
            .Select(isUnread => isUnread || mailBoxModel.ExistNotReceiveItemMail());

        bool IsUnread() => mailBoxModel.GetReadLastMailId(user.UserId) < mails.GetLastMailId();
    }
}
