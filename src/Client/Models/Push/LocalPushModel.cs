namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Texts;

/// <summary>Holds what the player may be called back for.</summary>
public static class LocalPushModel
{
    /// <summary>Seconds before its time from which an advert opens a box.</summary>
    private const int AdTime = BoxPrices.MostSecondsForAdvert;

    /// <summary>One kind of news, if the player wants it.</summary>
    public abstract class Register(ICurrentLanguageTableAccessor texts, ReadOnlyReactiveProperty<bool> isWanted) : ILocalPushRegister
    {
        protected static int Now => ApiServerTime.GetServerUnixTimestamp();

        public IEnumerable<LocalPushInfo> ComputeReservedInfos() =>
            isWanted.CurrentValue && texts.GetLanguageTable() is { } table ? Compute(table) : [];

        public void Dispose() { }

        protected abstract IEnumerable<LocalPushInfo> Compute(LanguageTable table);

        /// <param name="name">Of the two texts that say it.</param>
        protected static LocalPushInfo Say(LanguageTable table, string name, int time) =>
            new(table.GetString($"{name}_title"), table.GetString($"{name}_info"), time);
    }

    public sealed class LocalPushRegisterSeason(
        ICurrentLanguageTableAccessor texts,
        IPushOptionController options,
        ISeasonModel seasonModel
    ) : Register(texts, options.GameSeasonPush)
    {
        protected override IEnumerable<LocalPushInfo> Compute(LanguageTable table)
        {
            var end = seasonModel.SeasonEndTime.CurrentValue;
            yield return Say(table, "push_season_start", end);
            if (end - Now > ApiServerTime.DaySeconds)
                yield return Say(table, "push_season_end", end - ApiServerTime.DaySeconds);
        }
    }

    /// <summary>A box that is being unlocked.</summary>
    public sealed class LocalPushRegisterVictoryBox(ICurrentLanguageTableAccessor texts, IPushOptionController options, RMVBox boxes)
        : Register(texts, options.GameVictoryBoxPush)
    {
        protected override IEnumerable<LocalPushInfo> Compute(LanguageTable table)
        {
            if (Now < boxes.UnlockTimeU.CurrentValue)
                yield return Say(table, "push_bag_unlock", boxes.UnlockTimeU.CurrentValue);
        }
    }

    public sealed class LocalPushRegisterDailyGift(
        ICurrentLanguageTableAccessor texts,
        IPushOptionController options,
        TableFacade tableFacade,
        RMQuest quest
    ) : Register(texts, options.GameGiftPush)
    {
        protected override IEnumerable<LocalPushInfo> Compute(LanguageTable table)
        {
            var gift = quest.QuestDailyGiftInfo;
            var time = gift.GiftRewardTimeU.Value + tableFacade.GetIntValueOrDefault("gift_cooltime", 0);
            if (gift.GiftIndex.Value < Quest.MaxDailyGiftCount && Now < time)
                yield return Say(table, "push_gift_unlock", time);
        }
    }

    public sealed class LocalPushRegisterCanOpenVictoryBoxWithAd(
        ICurrentLanguageTableAccessor texts,
        IPushOptionController options,
        RMVBox boxes
    ) : Register(texts, options.GameVictoryBoxPush)
    {
        protected override IEnumerable<LocalPushInfo> Compute(LanguageTable table)
        {
            var time = boxes.UnlockTimeU.CurrentValue - AdTime;
            if (Now < time)
                yield return Say(table, "push_bag_ad", time);
        }
    }

    /// <summary>The box after the one that is being unlocked.</summary>
    public abstract class QueuedBox(
        ICurrentLanguageTableAccessor texts,
        IPushOptionController options,
        RMVBox boxes,
        RMLastTimestamp lastTimestamp,
        TableReward tableReward
    ) : Register(texts, options.GameVictoryBoxPush)
    {
        /// <param name="missingBox">The code of a place that is empty.</param>
        /// <returns>When it will be open; none without one.</returns>
        protected int? GetOpenTime(int missingBox)
        {
            var slot = boxes.UnlockSlotNext.CurrentValue;
            if (slot <= 0)
                return null;

            if (slot > boxes.GetVBoxModels().Count)
            {
                Log.Error($"{missingBox}|There is no box in slot {slot}");
                return null;
            }

            var begin = boxes.UnlockTimeU.CurrentValue;
            var isBoosted = begin < lastTimestamp.BuffUnlockBoxTimeU.Value;
            return begin + tableReward.GetUnlockSeconds(boxes.GetVBoxModel(slot).ArenaRewardId.CurrentValue, isBoosted);
        }
    }

    public sealed class LocalPushRegisterOpenedQueueVictoryBox(
        ICurrentLanguageTableAccessor texts,
        IPushOptionController options,
        RMVBox boxes,
        RMLastTimestamp lastTimestamp,
        TableReward tableReward
    ) : QueuedBox(texts, options, boxes, lastTimestamp, tableReward)
    {
        protected override IEnumerable<LocalPushInfo> Compute(LanguageTable table)
        {
            if (GetOpenTime(-76455) is { } time)
                yield return Say(table, "push_bag_unlock", time);
        }
    }

    public sealed class LocalPushRegisterCanOpenQueueVictoryBoxWithAd(
        ICurrentLanguageTableAccessor texts,
        IPushOptionController options,
        RMVBox boxes,
        RMLastTimestamp lastTimestamp,
        TableReward tableReward
    ) : QueuedBox(texts, options, boxes, lastTimestamp, tableReward)
    {
        /// <summary>A little later than for the first box, which has to be opened before.</summary>
        private const int Delay = 5;

        protected override IEnumerable<LocalPushInfo> Compute(LanguageTable table)
        {
            if (GetOpenTime(-76456) is { } time)
                yield return Say(table, "push_bag_ad", time - AdTime + Delay);
        }
    }

    public sealed class LocalPushRegisterChallengeStart(
        ICurrentLanguageTableAccessor texts,
        IPushOptionController options,
        IChallengeModel challengeModel,
        IChallengeContentOpen contentOpen
    ) : Register(texts, options.GameChallengePush)
    {
        protected override IEnumerable<LocalPushInfo> Compute(LanguageTable table)
        {
            if (!contentOpen.Opened.CurrentValue)
                yield break;

            foreach (var info in challengeModel.ChallengeInfos)
            {
                if (info.ScheduleState.CurrentValue != ChallengeInfo.EScheduleState.Scheduled || info.LeftTime.CurrentValue <= 0)
                    continue;

                var message = table.GetString("push_challenge_info").Replace("{0}", table.GetString(info.TcChallenge.sid_name));
                yield return new LocalPushInfo(table.GetString("push_challenge_title"), message, info.StartTimestamp.CurrentValue);
            }
        }
    }

    /// <summary>For those who stay away.</summary>
    public sealed class LocalPushRegisterAttendance(
        ICurrentLanguageTableAccessor texts,
        IPushOptionController options,
        ITimeModel timeModel,
        IAttendanceEventModel attendance
    ) : Register(texts, options.GamePush)
    {
        private const int Absence = 10 * ApiServerTime.DaySeconds;

        protected override IEnumerable<LocalPushInfo> Compute(LanguageTable table)
        {
            if (attendance.ReceivedRewardToday.CurrentValue)
                yield return Say(table, "push_attendance", timeModel.NextUserDayStartTimestamp.CurrentValue + Absence);
        }
    }
}
