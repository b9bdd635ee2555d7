namespace Vorn.Tiel.Model;

using System.Threading.Tasks;

/// <summary>Shows that boxes unlock faster for some time. Both end when the player has closed it.</summary>
public interface IBoosterActiveProcessor
{
    /// <summary>For having reached a band.</summary>
    Task ShowBoosterActiveClipByBand(int band);

    /// <param name="addTime">Seconds that were added.</param>
    Task ShowBoosterActiveClip(int addTime);
}
