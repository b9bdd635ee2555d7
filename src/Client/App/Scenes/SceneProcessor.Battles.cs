namespace Vorn.Tiel;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.FX;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <content>
/// The way from a menu into a battle on a host. Whatever fails on it, the loading screen goes and the player stands somewhere.
/// </content>
public sealed partial class SceneProcessor
{
    /// <summary>What is said when a battle can't be entered. It still runs, and the next tap leads back to it.</summary>
    private const string NoWay = "ingame_reconnect_failed_info";

    /// <summary>Swaps the scene that is open for that of a battle, behind a loading screen that is there.</summary>
    public async Task ChangeToInGameScene(string prevActiveScene, string targetScene)
    {
        await Stage.Current.Scenes.UnloadAsync(prevActiveScene);
        SoundSystem.Instance?.PurgeSFX();
        GC.Collect();
        userStateModel?.ReportUserState(UserReportedState.InGame);
        await Enter(targetScene, false);
    }

    /// <summary>Whether there is a way into such a battle now. The player hears of modes that are closed.</summary>
    private bool CanEnterBattle(GameMode gameMode, int noSceneCode)
    {
        if (SceneNameFromGameMode(gameMode).Length == 0)
        {
            Log.Error($"{noSceneCode}|SceneProcessor - invalid gameMode");
            return false;
        }

        if (contentLockModel?.IsLockGameMode(gameMode) != true)
            return !ChangingScene.Value;

        systemMessage?.ShowMessage("shop_daily_ad_refresh_msg");
        return false;
    }

    /// <summary>Goes the whole way. It ends well in any case; what went wrong stands in the log.</summary>
    private async Task EnterBattle(BattleWay way)
    {
        var prevActiveScene = Stage.Current.Scenes.Active.Name;
        var targetSceneName = "";
        var change = BeginChange();
        using var panels = new CompositeDisposable(); // they go with the loading screen
        try
        {
            using (way.State)
            {
                way.OnBegin();
                if (!await FindBattle(way, panels))
                {
                    await HideLoadingScene();
                    return;
                }

                targetSceneName = SceneNameFromGameMode(way.Game.GameMode);
                Log.Info($"{way.LoadingName} - 씬 로딩");
                way.State.SetState(EMatchingState.Loading);
                await ChangeToInGameScene(prevActiveScene, targetSceneName);
                way.OnEntered();
            }

            await HideLoadingScene();
            SetName(targetSceneName);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            way.Game.StopGame(true);
            userStateModel?.ReportUserState(UserReportedState.OutGame);
            SetName(Undefined);
            if (Stage.Current.Scenes.Find(prevActiveScene) is null)
                await Recover(targetSceneName);
            await HideLoadingScene();
            systemMessage?.ShowMessage(NoWay);
        }
        finally
        {
            EndChange(change);
        }
    }

    /// <returns>Whether the session is in a battle now.</returns>
    private async Task<bool> FindBattle(BattleWay way, CompositeDisposable panels)
    {
        // A game that begins anew waits for this to end.
        using var whenShutDown = shutDownStateModel
            ?.IsShutDown.Where(static isShutDown => isShutDown)
            .Subscribe(way.Cancellation, static (_, source) => source.Cancel());
        try
        {
            userStateModel?.ReportUserState(UserReportedState.Matching);
            way.State.SetState(way.FirstState);
            await Prepare(way, panels);

            // Whoever didn't get into their last battle is led back there first: it runs without them.
            var host = way.Game.ActiveBattle;
            var isBack = !host.Invalid;
            if (!isBack)
                (host, isBack) = await RequestHost(way);
            if (isBack)
                systemMessage?.ShowMessage("reconnect_game_msg");
            way.State.SetState(EMatchingState.FoundMatching);
            Log.Info($"{way.Name} - HRGame.StartGame 시도");
            var entered = await way.Game.StartGameAndWaitForDataInit(host, userInfo?.UserId ?? 0, false);
            if (!entered.Success)
            {
                systemMessage?.ShowMessage(NoWay);
                throw new MatchException("HRGame.StartGame failed");
            }

            if (!isBack)
                way.OnDataInit(entered.GameMode);
            Log.Info($"{way.Name} - HRGame.OnDataInit 성공");
            return true;
        }
        catch (Exception e) when (e is ShutDownException || shutDownStateModel is { IsShutDown.CurrentValue: true })
        {
            Log.Info($"{way.Name} - 취소 (shutdown)");
            return false;
        }
        catch (OperationCanceledException)
        {
            Log.Info($"{way.Name} - 취소");
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }

        userStateModel?.ReportUserState(UserReportedState.OutGame);
        return false;
    }

    /// <returns>The battle, and whether it had begun without the player.</returns>
    private static async Task<(HostInfo Host, bool IsBack)> RequestHost(BattleWay way)
    {
        try
        {
            return (await way.RequestHost(), false);
        }
        catch (MatchException) when (!way.Token.IsCancellationRequested)
        {
            // A battle may have begun at that very moment, and would be lost unseen.
            way.State.SetState(EMatchingState.Matching);
            if (await way.Game.FindLostBattle(way.Token) is { Invalid: false } host)
                return (host, true);

            throw;
        }
    }

    /// <summary>The lobby can only match players whose way to the regions it knows.</summary>
    private async Task Prepare(BattleWay way, CompositeDisposable panels)
    {
        const string Name = "MatchAndChangeScene";
        Log.Info($"{Name} - 로딩씬 준비");
        await ShowLoadingScene(way.State, panels, way.CanLeaveLoadingEarly ? way.Token : default);
        Check();
        Log.Info($"{Name} - 로딩씬 준비 완료");
        var reaching = ReachLobby();
        if (!reaching.IsCompleted)
            way.State.SetState(EMatchingState.Matching); // it may take long, and only then can the player leave
        await reaching;
        way.State.SetState(way.FirstState);

        async Task ReachLobby()
        {
            Log.Info($"{Name} - ping check 점검");
            if (pingCheckerProcessor != null)
                await pingCheckerProcessor.WaitForPingCheckerInitialized(way.Token);
            Check();
            Log.Info($"{Name} - ping check 성공");
            Log.Info($"{Name} - lobby 접속 점검");
            await way.Game.WaitForLobbyClientLogin(way.Token);
            Check();
            Log.Info($"{Name} - lobby 접속 점검 완료");
        }

        void Check()
        {
            way.Token.ThrowIfCancellationRequested();
            shutDownStateModel?.ThrowIfShutDown();
        }
    }

    /// <summary>The lobby or the battle's host has let the player down, as happens.</summary>
    public sealed class MatchException(string message) : Exception(message);

    /// <summary>What differs between the ways into a battle.</summary>
    private abstract class BattleWay(HRGame game, string name, MatchingStateModel state, CancellationTokenSource cancellation)
    {
        public HRGame Game => game;

        /// <summary>As the log calls it.</summary>
        public string Name => name;

        public virtual string LoadingName => name;

        public MatchingStateModel State => state;

        public GameMode GameMode => state.GameMode;

        public CancellationTokenSource Cancellation => cancellation;

        /// <summary>Lives on when the way has ended.</summary>
        public CancellationToken Token { get; } = cancellation.Token;

        public virtual EMatchingState FirstState => EMatchingState.Matching;

        /// <summary>Whether a cancel cuts the loading screen's entrance short.</summary>
        public virtual bool CanLeaveLoadingEarly => false;

        public virtual void OnBegin() { }

        /// <summary>Asks the lobby for a battle. What isn't valid fails.</summary>
        public abstract Task<HostInfo> RequestHost();

        public virtual void OnDataInit(GameMode received) { }

        public virtual void OnEntered() { }
    }
}
