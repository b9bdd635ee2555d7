namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Threading;
using global::System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.UI;

/// <content>The end of a battle: its last moments in slow motion, then what it has brought.</content>
public sealed partial class InGameMode
{
    private static readonly TimeSpan LastMoments = TimeSpan.FromSeconds(0.5);

    private bool hasGivenUp;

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
        var userId = game.ExtGameData?.Surrender ?? 0;
        return userId == 0 || userId == winnerId ? FactionType.Invalid : main.GetPlayer(userId)?.Faction ?? FactionType.Invalid;
    }

    private async Task OnGameEnd(CancellationToken token)
    {
        using var quiet = notiMessage.Hold(); // news of what the battle has brought would cover how it ended
        try
        {
            await Task.Delay(LastMoments, Stage.TimeProvider, token);
            var winnerId = game.ExtGameData!.Winner;
            var ruleType = game.RuleType;
            records = BestBefore();
            var result = RequestResult(game.GameData!.IdBattle);
            await Task.WhenAll(
                result,
                OutroSequence(ruleType, ruleType == RuleType.Raid ? GetRaidWinner() : winnerId),
                Task.Delay(TimeSpan.FromSeconds(EndDuration), Stage.TimeProvider, token),
                EndTrigger.Start(),
                PrepareResult(ruleType, winnerId == game.PlayerUserId)
            );
            token.ThrowIfCancellationRequested();
            HrLogger.d($"winner Id :{winnerId}");
            await ShowResult(
                ruleType,
                winnerId == game.PlayerUserId,
                GetSurrenderFaction(winnerId) != FactionType.Invalid,
                await result,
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
            await shutDownHandler.DoShutDownWithNoMessage();
        }
    }

    private async Task OutroSequence(RuleType ruleType, int winnerId)
    {
        if (SlowEffect.Enable)
            await SlowEffect.Start();
        if (ruleType == RuleType.Racetrack && main.TickValue.CurrentValue >= ConstCommon.racetrack_time_total)
            await Show<ClipRaceTrackEndPresenter>(static clip => clip.Show());
        else if (IsAllClear)
            await Show<ClipCoopAllClearPresenter>(static clip => clip.Show());
        else
            await Show<ClipGameEnd>(clip =>
            {
                clip.HasWon = ruleType switch
                {
                    RuleType.Coop or RuleType.Racetrack => null,
                    RuleType.Raid => winnerId == BothPlayers,
                    _ => winnerId == game.PlayerUserId,
                };
                clip.Leaver =
                    ruleType is RuleType.Raid or RuleType.Racetrack && winnerId != BothPlayers ? GetLeaver() : FactionType.Invalid;
                clip.IsByHearts =
                    ruleType == RuleType.Pvp
                    && main.GetTower(FactionType.Ally)?.Hp.CurrentValue is > 0 and var own
                    && main.GetTower(FactionType.Enemy)?.Hp.CurrentValue is > 0 and var other
                    && own != other;
                clip.Show(GetSurrenderFaction(winnerId));
            });
        main.OnGameEnd(ruleType, winnerId);
    }

    /// <summary>Partners are beaten only once both towers are down: where one still stands, somebody has given up.</summary>
    private FactionType GetLeaver()
    {
        var isStanding = main.GetTower(FactionType.Ally)?.Hp.CurrentValue > 0 || main.GetTower(FactionType.Enemy)?.Hp.CurrentValue > 0;
        return !isStanding ? FactionType.Invalid
            : hasGivenUp ? FactionType.Ally
            : FactionType.Enemy;
    }

    /// <summary>What the server has written down; none of a battle on this device.</summary>
    private async Task<ServerBattleResult?> RequestResult(int battleId)
    {
        if (battleId < 1 || responseMap is null)
            return null;

        var result = new ServerBattleResult(battleId, game.GameMode, responseMap, tableFacade);
        while (game is { IsClientRunning: true, CanFinishGame: false })
            await Stage.NextFrame();

        var parameter = sceneParameterHolderModel.GetOrCreateOutGameSceneParameter();
        var last = parameter.GetOrCreateLastBattleResult();
        if (dorozPassModel is not null)
            last.PrevDorozPassModelSnapshot = new PrevDorozPassModelSnapshot(dorozPassModel);
        await result.Request(last);
        last.ChallengeId = challengeModel?.FindInfoFromBattleId(battleId)?.Id ?? 0;
        if (game.GameMode.HasTag(GameModeTag.challenge))
            parameter.NavigationType = ENavigationType.Challenge;
        if (game.GameMode.HasTag(GameModeTag.raid))
            last.InstanceBoxId = GetRaidRewardBoxId();
        return result;
    }
}
