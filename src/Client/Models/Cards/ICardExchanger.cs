namespace Vorn.Tiel.Model;

using System.Threading.Tasks;

/// <summary>Turns spare copies of cards into something else, and jokers into copies.</summary>
public interface ICardExchanger
{
    /// <returns>The onyx gained; 0 when nothing came of it.</returns>
    Task<int> RequestExchangeToOnyx(int cardId);

    /// <returns>The blood gems gained; 0 when nothing came of it.</returns>
    Task<int> RequestExchangeToBloodGem(int cardId);

    Task<bool> RequestExchangeJokerToCard(int cardId, int count);
}
