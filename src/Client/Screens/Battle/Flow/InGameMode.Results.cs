namespace Vorn.Tiel.HostRender.System;

using global::System.Threading;
using global::System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <content>How the modes end in which players don't simply fight each other.</content>
public sealed partial class InGameMode
{
    private static readonly string[] RaidRewards = ["", "raid_phase_1_reward", "raid_phase_2_reward", "raid_phase_3_reward"];

    [Inject]
    private IInGameBossRaidModel? raidModel;

    [Inject]
    private IUsableObserver? usableObserver;

    [Inject]
    private IInGamePlayerScoreModel? scoreModel;

    /// <summary>Whether partners have come to the end of the endless mode.</summary>
    private bool IsAllClear =>
        game.RuleType == RuleType.Coop && main.Wave.CurrentValue > tableFacade.GetIntValueOrDefault("inf_ending_wave", 1000);

    private async Task ShowModeResult(RuleType ruleType, bool win, bool surrender, CancellationToken token)
    {
        var (ally, other) = (main.GetPlayer(FactionType.Ally), main.GetPlayer(FactionType.Enemy));
        switch (ruleType)
        {
            case RuleType.Coop:
                int clearedRounds = main.Round.CurrentValue - 1;
                var coop = new InGameCoopResultModel(
                    ally,
                    other,
                    main.Wave.CurrentValue,
                    true,
                    main.ClearBossIds,
                    new InGameRewardInfo
                    {
                        Soul = HrUtility.GetObtainSoulFromInfMode(tableFacade, game.GameMode, clearedRounds),
                        Gold = HrUtility.GetTotalObtainGold(tableFacade, game.GameMode, clearedRounds),
                    },
                    HrUtility.GetDefaultObtainGold(tableFacade, game.GameMode),
                    sceneProcessor,
                    sceneParameterHolderModel,
                    IsAllClear,
                    null
                );
                await ShowEnd<ClipCoopResultPresenter>(clip => clip.Show(coop));
                break;
            case RuleType.Raid:
                var raid = new InGameBossRaidResultModel(
                    game.GameMode,
                    ally,
                    other,
                    GetRaidRewardBoxId(),
                    0,
                    sceneProcessor,
                    sceneParameterHolderModel
                );
                await ShowEnd<ClipRaidResultPresenter>(clip => clip.Show(raid));
                break;
            case RuleType.Racetrack:
                var race = new InGameRaceTrackResultModel(
                    sceneProcessor,
                    sceneParameterHolderModel,
                    ally,
                    other,
                    GetRaceScore(),
                    false,
                    usableObserver?.UsedUsableIds ?? []
                );
                await ShowEnd<ClipRaceTrackResultPresenter>(clip => clip.Show(race));
                break;
            case RuleType.Push:
                var push = new InGamePushResultModel(
                    ally,
                    other,
                    win,
                    surrender,
                    GetWinnerPushRate(win),
                    new InGameRewardInfo { Gold = win ? tableFacade.GetDefaultObtainGoldFromPushMode() : 0 },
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
        async Task ShowEnd<T>(global::System.Action<T> show)
            where T : PresenterBase
        {
            token.ThrowIfCancellationRequested();
            if (await Show(show) is null)
                await Leave();
        }

        Task Leave()
        {
            model.Exit();
            return sceneProcessor.ChangeScene(sceneProcessor.MainScene, false, false);
        }
    }

    /// <summary>The box of the phase that the players have come through.</summary>
    private int GetRaidRewardBoxId() =>
        raidModel?.CompletePhase is >= 1 and <= 3 and var phase ? tableFacade.GetIntValueOrDefault(RaidRewards[phase], 0) : 0;

    private int GetRaceScore() => scoreModel?.Score.CurrentValue ?? 0;

    /// <summary>How far the loser's boss has been pushed, as a part of the road.</summary>
    private float GetWinnerPushRate(bool win)
    {
        int position = main.GetBoss(win ? FactionType.Enemy : FactionType.Ally)?.Position ?? 0;
        return global::System.Math.Clamp(position / (float)ConstCommon.road_distance_push_mode, 0, 1);
    }
}
