namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Threading;
using global::System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.UI;

/// <content>The end of a battle: its last moments in slow motion, then what it has brought.</content>
public sealed partial class InGameMode
{
    private static readonly TimeSpan LastMoments = TimeSpan.FromSeconds(0.5);

    /// <summary>At least so many seconds lie between the end and the result.</summary>
    public float EndDuration { get; init; } = 2;

    public TimeSpeedHandler SlowEffect { get; init; } =
        new()
        {
            enable = true,
            duration = 0.5f,
            speed = 0.3f,
        };

    public EndTrigger EndTrigger { get; init; } = new();

    /// <summary>Set by tutorials, which decide themselves what their battles bring.</summary>
    public ISingleGameResultModifier? SingleGameResultModifier { get; set; }

    /// <summary>The side of whoever gave up and has lost by it.</summary>
    public FactionType GetSurrenderFaction(int winnerId)
    {
        int userId = game.ExtGameData?.Surrender ?? 0;
        return userId == 0 || userId == winnerId ? FactionType.Invalid : main.GetPlayer(userId)?.Faction ?? FactionType.Invalid;
    }

    private async Task OnGameEnd(CancellationToken token)
    {
        try
        {
            await Task.Delay(LastMoments, Stage.TimeProvider, token);
            int winnerId = game.ExtGameData!.Winner;
            var ruleType = game.RuleType;
            var result = RequestResult(game.GameData!.IdBattle);
            await Task.WhenAll(
                result,
                OutroSequence(ruleType, winnerId),
                Task.Delay(TimeSpan.FromSeconds(EndDuration), Stage.TimeProvider, token),
                EndTrigger.Start()
            );
            token.ThrowIfCancellationRequested();
            bool win = winnerId == game.PlayerUserId;
            await ShowResult(
                ruleType,
                win,
                GetSurrenderFaction(winnerId) != FactionType.Invalid,
                await result ?? await GetLocalResult(win),
                token
            );
        }
        catch (OperationCanceledException)
        {
            HrLogger.d("cancelled result");
        }
        catch (Exception e)
        {
            HrLogger.e($"-76081|exception on InGameMode.OnGameEnd - {e}");
            if (shutDownHandler != null)
                await shutDownHandler.DoShutDownWithNoMessage();
        }
    }

    private async Task OutroSequence(RuleType ruleType, int winnerId)
    {
        if (SlowEffect.Enable)
            await SlowEffect.Start();
        await Show<ClipGameEnd>(clip => clip.Show(GetSurrenderFaction(winnerId)));
        main.OnGameEnd(ruleType, winnerId);
    }

    /// <summary>What the server has written down; none of a battle on this device.</summary>
    private async Task<InGameRewardInfo?> RequestResult(int battleId)
    {
        if (battleId < 1 || responseMap is null)
            return null;

        var result = new ServerBattleResult(battleId, game.GameMode, responseMap, tableFacade);
        while (!game.CanFinishGame)
            await Stage.NextFrame();

        var parameter = sceneParameterHolderModel.GetOrCreateOutGameSceneParameter();
        await result.Request(parameter.GetOrCreateLastBattleResult());
        if (game.GameMode.HasTag(GameModeTag.challenge))
            parameter.NavigationType = ENavigationType.Challenge;
        return result.Reward;
    }

    /// <summary>What a battle on this device brings, which nobody but this device knows of.</summary>
    private async Task<InGameRewardInfo> GetLocalResult(bool win)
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

    private async Task ShowResult(RuleType ruleType, bool win, bool surrender, InGameRewardInfo reward, CancellationToken token)
    {
        token.ThrowIfCancellationRequested();
        var (ally, enemy) = (main.GetPlayer(FactionType.Ally), main.GetPlayer(FactionType.Enemy));
        switch (ruleType)
        {
            case RuleType.Pvp:
            case RuleType.PvpChallengeMana:
                bool isRewarded = game.GameData!.IdBattle > 0 ? HrUtility.IsExistReward(game.GameMode) : reward.BoxId > 0;
                var pvp = new InGamePvpResultModel(
                    ruleType,
                    win,
                    ally,
                    enemy,
                    reward,
                    isRewarded,
                    surrender,
                    sceneProcessor,
                    sceneParameterHolderModel
                );
                await Show<ClipPvpResultPresenter>(clip => clip.Show(pvp));
                break;
            default:
                model.Exit();
                await sceneProcessor.ChangeScene(SceneProcessor.OutGameScene, false, false);
                break;
        }
    }
}
