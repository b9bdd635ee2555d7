namespace Vorn.Tiel;

using System;
using System.Threading;
using System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <content>Into a battle with anybody.</content>
public sealed partial class SceneProcessor
{
    private bool isTesting;

    public async Task MatchAndChangeScene(HRGame hrGame, GameMode gameMode, ChallengeMatchParameter? challengeParameter = null)
    {
        if (isTesting || !CanEnterBattle(gameMode, -76182) || !await IsHuman(gameMode) || ChangingScene.Value)
            return;

        await EnterBattle(new MatchingWay(hrGame, gameMode, challengeParameter, new CancellationTokenSource(), gameEventLogger));
    }

    private async Task<bool> IsHuman(GameMode gameMode)
    {
        if (gameMode != GameMode.inf_random || captchaProcessor is null)
            return true;

        isTesting = true;
        try
        {
            return await captchaProcessor.TestIfHuman();
        }
        finally
        {
            isTesting = false;
        }
    }

    private sealed class MatchingWay(
        HRGame game,
        GameMode gameMode,
        ChallengeMatchParameter? challenge,
        CancellationTokenSource cancellation,
        IGameEventLogger? gameEventLogger
    ) : BattleWay(game, nameof(MatchAndChangeScene), new MatchingStateModel(game, gameMode, cancellation, challenge), cancellation)
    {
        private BeginEventInfo timing;

        public override bool CanLeaveLoadingEarly => true;

        public override void OnBegin()
        {
            gameEventLogger?.LogEvent(
                EGameEventKey.REQUEST_BATTLE_MATCH,
                gameEventLogger.MakeDefaultParam().AddKeyValue("gameMode", gameMode.ToString())
            );
            timing = gameEventLogger.BeginEvent(EGameEventKey.MATCH_COMPLETE);
        }

        public override async Task<HostInfo> RequestHost()
        {
            Log.Info($"{Name} - RequestMatching 시도");
            int[] arguments = challenge is null ? [] : [challenge.ChallengeId, challenge.ChallengeLevel];
            var host = await Game.RequestMatching(gameMode, Token, arguments);
            if (host.Invalid)
                throw new MatchException("match failed..");

            Log.Info($"{Name} - RequestMatching 성공");
            gameEventLogger.EndEvent(timing);
            timing = gameEventLogger.BeginEvent(EGameEventKey.CHANGE_IN_GAME);
            return host;
        }

        public override void OnDataInit(GameMode received)
        {
            if (received == gameMode)
                return;

            Game.StopGame(true);
            throw new InvalidOperationException($"요청한 게임모드{gameMode}와 수신된 게임모드{(int)received}가 다름");
        }

        public override void OnEntered() => gameEventLogger.EndEvent(timing);
    }
}
