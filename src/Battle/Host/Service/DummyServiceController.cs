namespace Vorn.Tiel.Host.Service;

using Vorn.Tiel.Host.GameData;

/// <summary>Controls the replay of a client. Pause and speed change where that client stands.</summary>
public sealed class DummyServiceController(DummyService service, ExtGameData extData) : IServiceController
{
    public void Pause()
    {
        Follow();
        service.Pause();
    }

    public void Resume()
    {
        Follow();
        service.Resume();
    }

    public void ChangePlaySpeed(int tickPerSec)
    {
        Follow();
        service.ChangePlaySpeed(tickPerSec);
    }

    private void Follow() => service.LastLogicTick = extData.GetCurrentTick();
}
