namespace Vorn.Tiel;

using System;
using System.Threading;
using System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <content>Into a battle with somebody in particular.</content>
public sealed partial class SceneProcessor
{
    /// <summary>Invites a friend, or the clan, and waits for them.</summary>
    /// <param name="expireTimeStamp">Until when the invitation stands, by the server's clock.</param>
    /// <param name="targetUserId">0 for the clan.</param>
    /// <param name="fromUx">The screen on which it began.</param>
    /// <param name="onAcceptAction">Before the battle begins.</param>
    public async Task PrivateRoomAndChangeScene(
        HRGame hrGame,
        GameMode gameMode,
        int expireTimeStamp,
        int targetUserId,
        string requestMessage,
        string fromUx,
        Action<PrivateRoomCancelReason>? onCancelledAction = null,
        Action? onAcceptAction = null
    )
    {
        if (SceneNameFromGameMode(gameMode).Length > 0)
            PrivateRoomUtility.InvokeRejectCurRoomInvitation(PrivateRoomCancelReason.RejectByTargetUser);
        if (!CanEnterBattle(gameMode, -76183))
            return;

        var cancellation = new CancellationTokenSource();
        var state = new PrivateRoomStateModel(hrGame, gameMode, cancellation) { ExpireTimeStamp = expireTimeStamp };
        await EnterBattle(
            new PrivateRoomWay(hrGame, state, cancellation)
            {
                TargetUserId = targetUserId,
                RequestMessage = requestMessage,
                FromUx = fromUx,
                OnCancelled = onCancelledAction,
                OnAccept = onAcceptAction,
                GameEventLogger = gameEventLogger,
                SystemMessage = systemMessage,
            }
        );
    }

    /// <summary>Accepts an invitation.</summary>
    public async Task JoinRoomAndChangeScene(HRGame hrGame, GameMode gameMode, int roomId)
    {
        if (CanEnterBattle(gameMode, -76184))
            await EnterBattle(new JoinRoomWay(hrGame, gameMode, roomId, new CancellationTokenSource()));
    }

    private sealed class PrivateRoomWay(HRGame game, PrivateRoomStateModel state, CancellationTokenSource cancellation)
        : BattleWay(game, nameof(PrivateRoomAndChangeScene), state, cancellation)
    {
        public required int TargetUserId { get; init; }
        public required string RequestMessage { get; init; }
        public required string FromUx { get; init; }
        public required Action<PrivateRoomCancelReason>? OnCancelled { get; init; }
        public required Action? OnAccept { get; init; }
        public required IGameEventLogger? GameEventLogger { get; init; }
        public required ISystemMessage? SystemMessage { get; init; }

        public override string LoadingName => "WaitUserAndChangeScene";

        public override void OnBegin() =>
            GameEventLogger?.LogEvent(
                EGameEventKey.REQUEST_BATTLE_INVITATION,
                GameEventLogger.MakeDefaultParam().AddKeyValue("gameMode", GameMode.ToString()).AddKeyValue("uxName", FromUx)
            );

        public override async Task<HostInfo> RequestHost()
        {
            Log.Info($"{Name} - RequestPrivateRoom 시도");
            state.NeedToRequestCancel = true;
            var result = await Game.RequestPrivateRoomEx(GameMode, TargetUserId, RequestMessage, Token);
            if (result is { Success: true, HostInfo.Invalid: false })
            {
                OnAccept?.Invoke();
                Log.Info($"{Name} - RequestPrivateRoom 성공");
                return result.HostInfo;
            }

            if (result.Cancelled)
            {
                if (Explain(result.CancelReason) is { } sid)
                    SystemMessage?.ShowMessage(sid);
                OnCancelled?.Invoke(result.CancelReason);
            }

            state.NeedToRequestCancel = false; // the invitation is gone: nobody has to be asked before the player may leave
            throw new MatchException("RequestPrivateRoom failed..");
        }

        private static string? Explain(PrivateRoomCancelReason reason) =>
            reason switch
            {
                PrivateRoomCancelReason.RejectByTargetUser => "friend_reject_play",
                PrivateRoomCancelReason.TargetHasOtherInvitation or PrivateRoomCancelReason.TargetNotAvailable => "friend_cannot_play",
                PrivateRoomCancelReason.TargetNotAvailable3 => "game_mode_raid_lack_token_sys",
                _ => null,
            };
    }

    private sealed class JoinRoomWay(HRGame game, GameMode gameMode, int roomId, CancellationTokenSource cancellation)
        : BattleWay(game, nameof(JoinRoomAndChangeScene), new MatchingStateModel(game, gameMode, cancellation), cancellation)
    {
        public override EMatchingState FirstState => EMatchingState.FoundMatching;

        public override async Task<HostInfo> RequestHost()
        {
            Log.Info($"{Name} - RequestJoinRoom 시도");
            var host = await Game.RequestJoinRoom(roomId, Token);
            if (host.Invalid)
                throw new MatchException("RequestJoinRoom failed..");

            Log.Info($"{Name} - RequestJoinRoom 성공");
            return host;
        }
    }
}
