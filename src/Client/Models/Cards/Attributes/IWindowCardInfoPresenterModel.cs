namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Table;

/// <summary>The card that a window tells about, and what the player can do with it there.</summary>
public interface IWindowCardInfoPresenterModel
{
    /// <summary>0 until a card is shown.</summary>
    int CardId { get; }

    ECardType CardType { get; }

    string ImageName { get; }

    /// <summary>The card that stands for the player.</summary>
    ReadOnlyReactiveProperty<int> FavoriteCardId { get; }

    /// <summary>Shows a card, which must be in the tables.</summary>
    void Update(int cardId);

    /// <summary>Raises the card to its next level.</summary>
    Task<bool> RequestUpgrade(int curCardLevel);

    Task<bool> RequestFavoriteCard();
}
