namespace Vorn.Tiel.Model;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>The way into a battle with anybody, or into one that somebody else has opened.</summary>
/// <param name="hrGame">Asks the lobby.</param>
/// <param name="cancellationTokenSource">Ends the way; it ends with this.</param>
public class MatchingStateModel(
    HRGame hrGame,
    GameMode gameMode,
    CancellationTokenSource cancellationTokenSource,
    ChallengeMatchParameter? challengeMatchParameter = null
) : IMatchingStateModel, IDisposable
{
    private readonly ReactiveProperty<EMatchingState> matchingState = new(EMatchingState.Undefined);

    protected HRGame Game { get; } = hrGame;

    public ReadOnlyReactiveProperty<EMatchingState> MatchingState => matchingState;

    public Observable<bool> IsLobbyReady => Game.IsLobbyReady;

    public int ExpireTimeStamp { get; init; }

    public GameMode GameMode => gameMode;

    public ChallengeMatchParameter? ChallengeMatchParameter => challengeMatchParameter;

    public Task TryAgain() => Game.ConnectToLobbyNow();

    /// <summary>Fails as a task, also when the way has ended already.</summary>
    public virtual Task RequestCancel()
    {
        try
        {
            cancellationTokenSource.Cancel();
            return Task.CompletedTask;
        }
        catch (Exception e)
        {
            return Task.FromException(e);
        }
    }

    public void SetState(EMatchingState state) => matchingState.Value = state;

    public void Dispose()
    {
        cancellationTokenSource.Dispose();
        matchingState.Value = EMatchingState.Undefined;
        matchingState.Dispose();
        GC.SuppressFinalize(this);
    }
}

/// <summary>The way into a battle with somebody who was invited.</summary>
public sealed class PrivateRoomStateModel(HRGame hrGame, GameMode gameMode, CancellationTokenSource cancellationTokenSource)
    : MatchingStateModel(hrGame, gameMode, cancellationTokenSource)
{
    private bool isAsking;

    /// <summary>Whether the invitation is out: then the lobby has to take it back first.</summary>
    public bool NeedToRequestCancel { get; set; }

    /// <summary>The lobby is asked once, however often the player presses.</summary>
    public override async Task RequestCancel()
    {
        if (isAsking)
            return;

        if (NeedToRequestCancel)
        {
            isAsking = true;
            try
            {
                if (await Game.RequestCancelPrivateRoom())
                    NeedToRequestCancel = false; // it may be so already: the invitation goes with the line to the lobby
            }
            finally
            {
                isAsking = false; // also when the line to the lobby broke
            }

            if (NeedToRequestCancel)
            {
                Log.Info("PrivateRoomStateModel - RequestCancelPrivateRoom 실패 - 아무일도 안함.");
                return;
            }

            Log.Info("PrivateRoomStateModel - Cancel 발생!");
        }

        await base.RequestCancel();
    }
}
