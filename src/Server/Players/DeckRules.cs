namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Rules;

/// <summary>
/// What may be in a deck: five different units, one champion at most among them, and a tower, all of which the player has, and masteries
/// as far as their points go. A deck for a challenge may have all cards but those that the challenge forbids.
/// </summary>
internal sealed class DeckRules(Player player, TableMap tables, int idPreset)
{
    private const int Champion = 5;
    private static readonly GameMode[] Challenges = Array.FindAll(Enum.GetValues<GameMode>(), mode => mode.HasAttr_IdPreset());

    /// <summary>The challenge that the deck is for; invalid for the player's own decks.</summary>
    private readonly GameMode challenge = Array.Find(Challenges, mode => mode.GetAttr_Int(GameModeAttr.id_preset) == idPreset);

    private readonly DeckRecord deck = player.Decks[idPreset];

    /// <summary>Whether the player can take the deck into any battle.</summary>
    public bool IsOwn => deck.Exists && challenge == GameMode.invalid;

    /// <returns>Not if the deck would break a rule; then it stays as it is.</returns>
    public bool Change(PresetSync.Preset changes)
    {
        var changed = new DeckRecord(deck.ToJson());
        if (!deck.Exists || !changes.All(change => changed.TrySet(change.Key, change.Value)) || !Allows(changed, changes))
            return false;

        foreach (var (name, value) in changes)
            _ = deck.TrySet(name, value);
        return true;
    }

    private bool Allows(DeckRecord changed, PresetSync.Preset changes)
    {
        var units = Enumerable.Range(1, DeckRecord.UnitCount).Select(place => changed.Units[place]).Where(id => id != 0).ToArray();
        var locked = challenge.GetAttr_Int(GameModeAttr.lock_card);
        return units.Distinct().Count() == units.Length
            && (locked == 0 || units.Append(changed.Tower).Contains(locked))
            && changes.All(change =>
                change.Key[0] == 'm' || IsPossible(change.Value, change.Key == "tower" ? CardType.Tower : CardType.Unit)
            )
            && units.Count(id => tables.card.GetValue(id, false)?.grade == Champion) <= 1
            && (!changes.Keys.Any(name => name[0] == 'm') || ArePointsPossible(changed));
    }

    private bool IsPossible(int idCard, CardType type)
    {
        if (tables.card.GetValue(idCard, false) is not { } card || card.type != (int)type)
            return false;
        if (challenge == GameMode.invalid)
            return player.Cards[idCard].Level > 0;

        return idCard == challenge.GetAttr_Int(GameModeAttr.lock_card)
            || card.IsInGame()
                && card.season <= player.Season
                && challenge.GetAttr_ListInt(GameModeAttr.ban_grade)?.Contains(card.grade) != true
                && challenge.GetAttr_ListInt(GameModeAttr.ban_role)?.Contains(card.unit_role) != true;
    }

    /// <summary>A line of masteries opens when those before it are full.</summary>
    private bool ArePointsPossible(DeckRecord changed)
    {
        var left =
            challenge == GameMode.invalid
                ? player.User.Level - 1
                : tables.challenge.Where(row => row.game_mode == challenge.ToString()).Max(row => row.mastery_pt_cap);
        var isOpen = true;
        foreach (var line in tables.mastery.GroupBy(row => row.line).OrderBy(line => line.Key))
        {
            var points = line.Select(row => (long)changed.Masteries[row.slot]).ToArray();
            var (sum, prices) = (points.Sum(), PresetSync.PointsForMasteryLine);
            var price = line.Key <= prices.Count ? prices[line.Key - 1] : int.MaxValue;
            if (points.Min() < 0 || sum > Math.Min(price, left) || (sum > 0 && !isOpen))
                return false;

            (left, isOpen) = (left - (int)sum, sum == price);
        }

        return true;
    }
}
