namespace Vorn.Tiel.Host.Service;

/// <summary>Controls a service in the same process.</summary>
public sealed class LocalServiceController(BaseService service) : IServiceController
{
    public void Pause() => service.Pause();

    public void Resume() => service.Resume();

    public void ChangePlaySpeed(int tickPerSec) => service.ChangePlaySpeed(tickPerSec);
}
