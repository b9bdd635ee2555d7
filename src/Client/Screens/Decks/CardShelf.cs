namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using Vorn.Tiel.Platform;

/// <summary>One slot for each card of a page. A new order or filter only moves them between the page's sections.</summary>
/// <param name="unused">Out of sight, for cards that aren't listed.</param>
internal sealed class CardShelf<T>(Transform unused)
    where T : PresenterBase
{
    private readonly Dictionary<int, T> slots = [];

    public void Clear() => slots.Clear();

    public void Add(int cardId, T slot) => slots[cardId] = slot;

    /// <summary>Puts the cards into their sections, one behind the other.</summary>
    public void Arrange(IEnumerable<(int CardId, Transform? Section)> places)
    {
        var rest = new Dictionary<int, T>(slots);
        foreach (var (cardId, section) in places)
        {
            if (section is null || !rest.Remove(cardId, out var slot))
                continue;

            slot.Transform.SetParent(section, false);
            slot.Transform.SiblingIndex = int.MaxValue;
        }

        foreach (var slot in rest.Values)
            slot.Transform.SetParent(unused, false);
    }
}
