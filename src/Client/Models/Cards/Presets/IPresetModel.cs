namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;

/// <summary>The player's cards and decks. Changes stay on this device until <see cref="RequestSync"/>.</summary>
public interface IPresetModel : ICardDeckQuery, ICurrentCardDeck, ICurrentMastery
{
    /// <summary>0 until the server has told.</summary>
    ReadOnlyReactiveProperty<int> SelectDeckId { get; }

    IReadOnlyReactiveList<CardInfo> OwnedCardInfos { get; }

    /// <summary>A deck has other cards, or another deck was chosen.</summary>
    Observable<Unit> OnUpdateDeck { get; }

    Observable<CardInfo> OnAddCard { get; }

    /// <summary>The masteries of a deck; none without such a deck.</summary>
    IMasteryAccessor? GetMasteryAccessor(int presetId);

    /// <summary>The cards of a deck; none without such a deck.</summary>
    ICardIdPresetInfo? GetCardIdPreset(int presetId);

    /// <summary>Chooses a deck.</summary>
    void RequestChangePresetId(int presetId);

    /// <summary>Puts a unit card into a place from 0 to 4. If the deck has it elsewhere, the two places swap.</summary>
    void RequestChangeDeckUnit(int presetId, int index, int cardId);

    void RequestChangeDeckTower(int presetId, int cardId);

    /// <summary>Tells the server what was changed here. Without an answer, the next call tells it again.</summary>
    Task RequestSync();

    void RequestChangeTowerAndUnits(int presetId, int towerId, IEnumerable<int> unitIds);

    /// <summary>Takes over the points of other masteries, as far as the player's own points go.</summary>
    void RequestChangeMasteries(int presetId, IEnumerable<IMastery>? sourceInfos);

    /// <summary>Fetches the cards that the clan has given, if there are any.</summary>
    void RequestSyncClanDonatedCards();

    /// <summary>Whether the player's cards are there.</summary>
    ReadOnlyReactiveProperty<bool> IsInitialized { get; }
}

/// <summary>The ids of a deck's cards.</summary>
public interface ICardIdPresetInfo
{
    int TowerCardId { get; }

    /// <summary>In the order of their places.</summary>
    IReadOnlyList<int> UnitCardIds { get; }
}
