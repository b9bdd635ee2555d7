namespace Vorn.Tiel.Online;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>Leads out of a battle when it is over, and back into it when the line was cut.</summary>
internal sealed class OnlineBattle : Component, IFrameStep
{
    private static readonly TimeSpan Applause = TimeSpan.FromSeconds(3);

    [Inject]
    private HRGame game = null!;

    [Inject]
    private LastBattle lastBattle = null!;

    private bool isLeaving;

    public void OnFrame()
    {
        if (isLeaving || !game.CanFinishGame && game.IsConnected)
            return;

        isLeaving = true;
        (game.CanFinishGame ? Finish() : Return()).FireAndForget();
    }

    private async Task Finish()
    {
        await Task.Delay(Applause);
        lastBattle.Id = game.ExtGameData!.GetSyncData().IdBattle;
        await Stage.Scenes.LoadAsync(OnlineScenes.Result);
    }

    private async Task Return()
    {
        while (!game.IsConnected || !game.DataInit)
        {
            if (!game.IsConnected)
            {
                game.StopGame(false);
                await game.Reconnect();
            }

            await Stage.NextFrame();
        }

        await Stage.Scenes.LoadAsync(OnlineScenes.Battle);
    }
}

/// <summary>Tells the page of results which battle it is about.</summary>
internal sealed class LastBattle
{
    public int Id { get; set; }
}
