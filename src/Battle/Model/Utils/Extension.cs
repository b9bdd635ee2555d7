namespace Vorn.Tiel.Host.Utils;

using System;
using Google.Protobuf.Collections;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

public static class Extension
{
    /// <summary>Shuffles with a generator of its own, so that a list of any length costs one draw.</summary>
    public static void Shuffle<T>(this Span<T> items, ManagedRandom random)
    {
        var own = new ManagedRandom.Generator(random.Next());
        for (var n = items.Length; n > 1; )
        {
            var k = own.Next(n);
            n--;
            (items[k], items[n]) = (items[n], items[k]);
        }
    }

    /// <summary>The value of a card's rune. With <paramref name="cardStats"/>, a derived card has the runes of its deck card.</summary>
    public static bool GetRuneValue(
        this MapField<int, RuneSyncData>? cardRunes,
        CardStats? cardStats,
        int idCard,
        RuneBuffKey key,
        out int value
    )
    {
        value = 0;
        if (cardRunes == null || cardRunes.Count == 0)
            return false;

        if (cardStats != null)
            idCard = cardStats.GetOriginIdCard(idCard);

        return cardRunes.TryGetValue(idCard, out var runes) && runes.GetRuneValue(key, out value);
    }

    public static bool GetRuneValue(this RuneSyncData? runes, RuneBuffKey key, out int value)
    {
        value = 0;
        return runes != null && runes.Runes.TryGetValue((int)key, out value);
    }
}
