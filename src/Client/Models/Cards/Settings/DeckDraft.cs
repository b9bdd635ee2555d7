namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Table;

/// <summary>A deck that is being put together for one mode, out of the cards that the mode offers.</summary>
public sealed class DeckDraft
{
    private const int UnitCount = 5;

    /// <summary>So many of a drawn deck's units attack; the rest helps them.</summary>
    private const int AttackerCount = 2;

    private readonly TableCard table;
    private readonly IReadOnlyList<CardInfo> cards;
    private readonly HashSet<int> immutableCardIds;
    private readonly CardInfo?[] units;

    public DeckDraft(ICardSettingPresenterModel model, TableCard table)
    {
        (this.table, cards) = (table, model.AllCards);
        immutableCardIds = [.. model.ImmutableCardIds];
        Tower = Find(model.SelectTowerId);
        units = [.. model.SelectUnitIds.Select(Find).Concat(Enumerable.Repeat<CardInfo?>(null, UnitCount)).Take(UnitCount)];
    }

    public CardInfo? Tower { get; private set; }

    /// <summary>In the order of their places; none for an empty one.</summary>
    public IReadOnlyList<CardInfo?> Units => units;

    public bool IsComplete => Tower != null && !units.Contains(null);

    public IEnumerable<CardInfo> Unselected => cards.Where(card => card != Tower && !units.Contains(card));

    /// <summary>Whether the player can neither put the card in nor take it out.</summary>
    public bool IsFixed(CardInfo? card) => card != null && immutableCardIds.Contains(card.Id);

    public void SetTower(CardInfo card) => Tower = card;

    /// <summary>Puts a unit into a place; one that is in the deck already changes places with the one there.</summary>
    public void PutUnit(CardInfo card, int place)
    {
        var current = System.Array.IndexOf(units, card);
        if (current >= 0)
            units[current] = units[place];
        units[place] = card;
    }

    /// <summary>Takes other cards by chance: a tower, some who attack and some who help, one champion at most. Fixed ones stay.</summary>
    public void Draw(RandomEngine random)
    {
        if (!IsFixed(Tower))
            Tower = null;
        for (var place = 0; place < UnitCount; place++)
            if (!IsFixed(units[place]))
                units[place] = null;

        Tower ??= Take(random, static role => role == CardRole.Tower);
        var attackers = units.Count(card => card != null && IsAttacker(card.GetCardRole(table)));
        for (var place = 0; place < UnitCount; place++)
            if (units[place] is null)
                units[place] =
                    Take(random, attackers++ < AttackerCount ? IsAttacker : IsHelper)
                    ?? Take(random, static role => role != CardRole.Tower);
    }

    private static bool IsAttacker(CardRole role) => role is CardRole.Dealer or CardRole.SubDealer;

    private static bool IsHelper(CardRole role) => role is CardRole.Supporter or CardRole.Buffer or CardRole.Specialist;

    private CardInfo? Find(int id) => id > 0 ? cards.FirstOrDefault(card => card.Id == id) : null;

    private CardInfo? Take(RandomEngine random, System.Func<CardRole, bool> fits)
    {
        var hasChampion = units.Any(card => card?.IsChampion(table) == true);
        CardInfo[] candidates =
        [
            .. Unselected.Where(card => !IsFixed(card) && fits(card.GetCardRole(table)) && !(hasChampion && card.IsChampion(table))),
        ];
        return candidates.Length == 0 ? null : candidates[random.Range(0, candidates.Length - 1)];
    }
}
