namespace Vorn.Tiel.Host.Service;

/// <summary>How a player's side pauses a battle and changes its speed, wherever it runs.</summary>
public interface IServiceController
{
    void Pause();
    void Resume();

    /// <param name="tickPerSec">1000 is normal speed.</param>
    void ChangePlaySpeed(int tickPerSec);
}
