namespace Vorn.Tiel.Model;

using System.Threading.Tasks;

/// <summary>Leads the player into a battle in which nothing can be won or lost.</summary>
public interface ITrainingProcessor
{
    /// <param name="bot">The opponent; none to let the server choose one.</param>
    /// <param name="presetInfo">The player's deck, and its masteries if it has any.</param>
    Task StartTraining(NpcBot? bot, ICardPresetInfo presetInfo);
}
