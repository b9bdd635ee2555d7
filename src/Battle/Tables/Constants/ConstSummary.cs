namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Frozen;
using System.Collections.Generic;
using System.Threading;

/// <summary>Leads cards that others turn into when summoned back to those others: boards count them as one card.</summary>
public sealed class ConstSummary
{
    private static object? lockObj;
    private static ConstSummary? instance;

    private readonly FrozenDictionary<int, int> originCards = ListOriginCards().ToFrozenDictionary();

    public static ConstSummary Instance => LazyInitializer.EnsureInitialized(ref instance, ref lockObj, static () => new());

    /// <summary>The card that turns into this one, or this one.</summary>
    public static int GetOriginIdCard(int idCard) => Instance.originCards.TryGetValue(idCard, out var origin) ? origin : idCard;

    internal static void Reset() => instance = null;

    private static Dictionary<int, int> ListOriginCards()
    {
        Dictionary<int, int> cardByAttribute = [];
        foreach (var attribute in Tables.CardAttr)
        {
            if (attribute.type is "summon_transform" or "summon_transform_2")
                cardByAttribute[attribute.id_card_attr] = attribute.x1;
        }

        Dictionary<int, int> origins = [];
        foreach (var card in Tables.Card)
        {
            AddOrigins(card.id_card, card.card_attr_logic_pvp);
            AddOrigins(card.id_card, card.card_attr_logic_coop);
        }

        return origins;

        void AddOrigins(int idCard, string? logic)
        {
            foreach (var attribute in logic is null ? [] : IntegerList.Parse(logic))
            {
                if (cardByAttribute.TryGetValue(attribute, out var turned))
                    origins[turned] = idCard;
            }
        }
    }
}
