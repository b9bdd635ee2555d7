namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Threading;
using global::System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <content>How each mode ends: what the server has written down, or in battles on this device what the tables promise.</content>
public sealed partial class InGameMode
{
    /// <summary>The winner of a raid whose phases are all behind the players.</summary>
    private const int BothPlayers = -1;

    private static readonly string[] RaidRewards = ["", "raid_phase_1_reward", "raid_phase_2_reward", "raid_phase_3_reward"];

    /// <summary>Taken before the server is asked, whose answer changes them.</summary>
    private Records records;

    [Inject]
    private IInGameBossRaidModel inGameRaidModel = null!;

    [Inject]
    private IRaidModel? raidModel; // none where nobody is logged in

    [Inject]
    private IChallengeModel? challengeModel; // none where nobody is logged in

    [Inject]
    private ITimeModel? timeModel; // none where nobody is logged in

    [Inject]
    private IUserRecordModel? userRecordModel; // none where nobody is logged in

    [Inject]
    private IUsableObserver usableObserver = null!;

    [Inject]
    private IInGamePlayerScoreModel scoreModel = null!;

    /// <summary>Whether partners have come to the end of the endless mode.</summary>
    private bool IsAllClear =>
        game.RuleType == RuleType.Coop && main.Wave.CurrentValue > tableFacade.GetIntValueOrDefault("inf_ending_wave", 1000);

    /// <summary>Whether the raid came too late in the week to bring anything.</summary>
    private bool HasRaidedEnough => raidModel is { IsOverWeeklyMaxPlayCountBeforeBattleResult: true };

    private Records BestBefore() =>
        new(userRecordModel?.BestNormalCoopWave.CurrentValue ?? 0, userRecordModel?.BestRaceScore.CurrentValue ?? 0, main.IsPaid);

    private int GetRaidWinner() => inGameRaidModel.CompletePhase == RaidRewards.Length - 1 ? BothPlayers : 0;

    private async Task ShowResult(RuleType ruleType, bool win, bool surrender, ServerBattleResult? server, CancellationToken token)
    {
        var (ally, other) = (main.GetPlayer(FactionType.Ally), main.GetPlayer(FactionType.Enemy));
        var log = server?.BattleLog;
        switch (ruleType)
        {
            case RuleType.Pvp or RuleType.PvpChallengeMana:
                var reward = server?.Reward ?? await GetSingleGameReward(win);
                var pvp = new InGamePvpResultModel(
                    ruleType,
                    win,
                    ally,
                    other,
                    reward,
                    server != null ? HrUtility.IsExistReward(game.GameMode) : reward.BoxId > 0,
                    surrender,
                    sceneProcessor,
                    sceneParameterHolderModel
                );
                await ShowEnd<ClipPvpResultPresenter>(clip => clip.Show(pvp));
                break;
            case RuleType.Coop:
                var coop = new InGameCoopResultModel(
                    ally,
                    other,
                    main.Wave.CurrentValue,
                    server is null || (records.IsPaid && records.CoopWave < main.Wave.CurrentValue),
                    main.ClearBossIds,
                    server?.Reward ?? GetCoopReward(main.Round.CurrentValue - 1),
                    HrUtility.GetDefaultObtainGold(tableFacade, game.GameMode),
                    sceneProcessor,
                    sceneParameterHolderModel,
                    IsAllClear,
                    log?.Meta.Data.InfAbusingUsers
                );
                await ShowEnd<ClipCoopResultPresenter>(clip => clip.Show(coop));
                break;
            case RuleType.Raid:
                var raid = new InGameBossRaidResultModel(
                    game.GameMode,
                    ally,
                    other,
                    GetRaidRewardBoxId(),
                    GetTimeToResetLimit(),
                    sceneProcessor,
                    sceneParameterHolderModel
                );
                await ShowEnd<ClipRaidResultPresenter>(clip => clip.Show(raid));
                break;
            case RuleType.Racetrack:
                var score = log?.Meta.Data.RaceTrackScore.Value ?? scoreModel.Score.CurrentValue;
                var race = new InGameRaceTrackResultModel(
                    sceneProcessor,
                    sceneParameterHolderModel,
                    ally,
                    other,
                    score,
                    server != null && records.RaceTrackScore < score,
                    log?.Meta.Data.UsedItems ?? usableObserver.UsedUsableIds // who came back has seen only the last of them
                );
                await ShowEnd<ClipRaceTrackResultPresenter>(clip => clip.Show(race));
                break;
            case RuleType.Push:
                var push = new InGamePushResultModel(
                    ally,
                    other,
                    win,
                    surrender,
                    GetWinnerPushRate(win, log),
                    server?.Reward ?? new InGameRewardInfo { Gold = win ? tableFacade.GetDefaultObtainGoldFromPushMode() : 0 },
                    sceneProcessor,
                    sceneParameterHolderModel
                );
                await ShowEnd<ClipPushResultPresenter>(clip => clip.Show(push));
                break;
            default:
                await Leave();
                break;
        }

        // A result that can't be shown keeps nobody in a battle that is over.
        async Task ShowEnd<T>(Action<T> show)
            where T : PresenterBase
        {
            token.ThrowIfCancellationRequested();
            if (await Show(show) is null)
                await Leave();
        }

        Task Leave()
        {
            model.Exit();
            return sceneProcessor.LeaveBattle();
        }
    }

    /// <summary>What a battle on this device brings, which nobody but this device knows of.</summary>
    private async Task<InGameRewardInfo> GetSingleGameReward(bool win)
    {
        var result = SingleGameResultModifier is { } modifier ? await modifier.GetSingleGameResult(win) : default;
        return new InGameRewardInfo
        {
            Crown = result.Crown,
            Soul = result.Soul,
            Gold = result.Gold,
            Gem = result.Gem,
            BoxId = result.VBoxId,
        };
    }

    private InGameRewardInfo GetCoopReward(int clearedRounds) =>
        new()
        {
            Soul = HrUtility.GetObtainSoulFromInfMode(tableFacade, game.GameMode, clearedRounds),
            Gold = HrUtility.GetTotalObtainGold(tableFacade, game.GameMode, clearedRounds),
        };

    /// <summary>The box of the phase that the players have come through. Only the first raids of a week bring one.</summary>
    private int GetRaidRewardBoxId() =>
        !HasRaidedEnough && inGameRaidModel.CompletePhase is >= 1 and <= 3 and var phase
            ? tableFacade.GetIntValueOrDefault(RaidRewards[phase], 0)
            : 0;

    /// <summary>Seconds until raids bring something again; 0 while they do.</summary>
    private int GetTimeToResetLimit() =>
        HasRaidedEnough && raidModel != null && timeModel != null
            ? raidModel.ResetPlayCountTimeU.CurrentValue - timeModel.GetServerUnixTimestamp()
            : 0;

    /// <summary>How far the loser's boss has been pushed, as a part of the road.</summary>
    private float GetWinnerPushRate(bool win, RMBattleLog.Data? log)
    {
        var position = log?.Meta.Data.PushGameModePos.Value ?? main.GetBoss(win ? FactionType.Enemy : FactionType.Ally)?.Position ?? 0;
        return Math.Clamp(position / (float)ConstCommon.road_distance_push_mode, 0, 1);
    }

    /// <param name="IsPaid">Whether the battle counts. The server takes the ticket for it at the end.</param>
    private readonly record struct Records(int CoopWave, int RaceTrackScore, bool IsPaid);
}
