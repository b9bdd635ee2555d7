namespace Vorn.Tiel.Host.Deeds;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.RegularExpressions;
using Google.Protobuf;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>
/// What a card is for, as a short battle: where units and monsters stand, then what is done. Its card's file tells it in words, such as
/// "at 7, spark-wren at 8, monsters at 20%, drag 7 to 8, 5s".
/// </summary>
public sealed partial class Deed
{
    /// <summary>The tick of a battle at which deeds begin: towers are ready, and the players were introduced.</summary>
    public const int Begin = 5000;

    /// <summary>After so many ticks all that stands there is at work.</summary>
    public const int Settled = 1000;

    private const int FirstTower = 20000;
    private const int BareTower = 21002;
    private const int PlentyOfMana = 5000;
    private const int PowerUpTime = 400;

    /// <summary>Late enough that monsters hold out.</summary>
    private const int Wave = 60;

    /// <summary>Early enough that they fall.</summary>
    private const int FrailWave = 1;

    /// <summary>What still happens after the last thing that is done.</summary>
    private const int Aftermath = 2000;

    private static readonly Dictionary<string, int> Mobs = new()
    {
        ["monsters"] = 1001,
        ["big monsters"] = 3001,
        ["bosses"] = 4001,
    };

    /// <summary>Fill the deck, where a deed names fewer cards.</summary>
    private static readonly int[] UsualCards = [11001, 11007, 11008, 11009, 13015];

    private readonly string[] parts;
    private readonly Func<string, int> findCard;

    /// <param name="cardId">Whose deed it is.</param>
    /// <param name="text">The words after "deed".</param>
    /// <param name="findCard">The number of a card by its name; throws if there is none.</param>
    /// <exception cref="FormatException">Says which part nobody understands.</exception>
    public Deed(int cardId, string text, Func<string, int> findCard)
    {
        (CardId, this.findCard) = (cardId, findCard);
        parts = text.Split(',', StringSplitOptions.TrimEntries);
        var script = Play(1, 1, 2);
        (Done, Length, RivalLevels) = (script.Requests.Max(static r => r.Tick), script.Clock + Aftermath, script.RivalLevels);
        Tower = IsTower(CardId) ? CardId : script.Tower;
        Cards = [.. script.Cards.Concat(UsualCards).Distinct().Take(UsualCards.Length)];
    }

    public int CardId { get; }

    /// <summary>The deck that both players need for it.</summary>
    public IReadOnlyList<int> Cards { get; }

    public int Tower { get; }

    /// <summary>Ticks from its beginning until the last thing is done.</summary>
    public int Done { get; }

    /// <summary>Ticks from its beginning to its end.</summary>
    public int Length { get; }

    /// <summary>How many levels the rival's cards are above those of the player.</summary>
    public int RivalLevels { get; }

    public static bool IsTower(int cardId) => cardId > FirstTower;

    /// <summary>All that is asked of a battle for it, in order, with the ticks from its beginning.</summary>
    /// <param name="star">Of all units for which the deed names no other number.</param>
    /// <param name="player">The user whose card it is.</param>
    /// <param name="rival">The other user.</param>
    public IReadOnlyList<(int Tick, int User, IMessage Message)> GetRequests(int star, int player, int rival) =>
        Play(star, player, rival).Requests;

    /// <summary>Towers aim at a unit by its number, which it has only in its battle. Deeds name its cell.</summary>
    /// <param name="request">One that the battle is asked for now.</param>
    /// <param name="findUnit">The number of the unit in a cell.</param>
    public static void Aim(IMessage request, Func<int, int> findUnit)
    {
        if (request is RequestTowerSkill skill)
            skill.Arg1 = findUnit(skill.Arg1);
    }

    public override string ToString() => string.Join(", ", parts);

    private Script Play(int star, int player, int rival)
    {
        var script = new Script(CardId, star, player, rival);
        foreach (var part in parts)
            Play(part, script);
        return script;
    }

    private void Play(string part, Script script)
    {
        if (Skill.Match(part) is { Success: true } skill)
            script.UseSkill(
                IsTower(CardId) || Text(skill, "tower") != "",
                Text(skill, "cell") is { Length: > 0 } cell ? Number(cell) : null
            );
        else if (Units.Match(part) is { Success: true } units)
        {
            var card = Text(units, "card") is { Length: > 0 } name ? findCard(name) : CardId;
            var star =
                Text(units, "star") is not { Length: > 0 } number ? script.Star
                : Text(units, "more") == "" ? Number(number)
                : Number(number) + script.Star;
            script.AddUnits(Text(units, "rival") != "", card, Math.Min(star, UnitData.MaxStar), Numbers(units, "cells"));
        }
        else if (Monsters.Match(part) is { Success: true } monsters)
            script.AddMobs(
                Text(monsters, "rival") != "",
                Mobs.TryGetValue(Text(monsters, "kind"), out var mob) ? mob : Number(Text(monsters, "mob")),
                Text(monsters, "frail") != "" ? FrailWave : Wave,
                Numbers(monsters, "places")
            );
        else if (Levels.Match(part) is { Success: true } levels)
            script.RivalLevels = Number(Text(levels, "number"));
        else if (Drag.Match(part) is { Success: true } drag)
            script.Do(
                Text(drag, "rival") != "",
                new RequestCardAction { Source = Number(Text(drag, "from")), Target = Number(Text(drag, "to")) }
            );
        else if (Towers.Match(part) is { Success: true } tower)
            script.Tower = findCard(Text(tower, "card"));
        else if (Wait.Match(part) is { Success: true } wait)
            script.Wait((int)(decimal.Parse(Text(wait, "seconds"), CultureInfo.InvariantCulture) * 1000));
        else
            throw new FormatException($"expected 'at 7', 'CARD at 7 8', 'monsters at 20%', 'drag 7 to 8', 'skill' or '5s', not '{part}'");
    }

    private static string Text(Match match, string group) => match.Groups[group].Value;

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>None for "everywhere".</summary>
    private static int[] Numbers(Match match, string group) => [.. match.Groups[group].Captures.Select(static c => Number(c.Value))];

    [GeneratedRegex(
        @"^(?<rival>rival )?((?<card>[a-z][a-z-]*) )??(at( (?<cells>\d+))+|everywhere)( with (?<star>\d) stars?(?<more> more)?)?$",
        RegexOptions.ExplicitCapture
    )]
    private static partial Regex Units { get; }

    [GeneratedRegex(
        @"^(?<rival>rival )?(?<frail>frail )?(?<kind>monsters|big monsters|bosses|mob (?<mob>\d+)) at( (?<places>\d+)%)+$",
        RegexOptions.ExplicitCapture
    )]
    private static partial Regex Monsters { get; }

    [GeneratedRegex(@"^rival (?<number>\d+) levels? higher$", RegexOptions.ExplicitCapture)]
    private static partial Regex Levels { get; }

    [GeneratedRegex(@"^(?<rival>rival )?drag (?<from>\d+) to (?<to>\d+)$", RegexOptions.ExplicitCapture)]
    private static partial Regex Drag { get; }

    [GeneratedRegex(@"^(?<tower>tower's )?skill( at (?<cell>\d+))?$", RegexOptions.ExplicitCapture)]
    private static partial Regex Skill { get; }

    [GeneratedRegex(@"^with (?<card>[a-z-]+)$", RegexOptions.ExplicitCapture)]
    private static partial Regex Towers { get; }

    [GeneratedRegex(@"^(?<seconds>\d+(\.\d)?)s$", RegexOptions.ExplicitCapture)]
    private static partial Regex Wait { get; }

    /// <summary>Writes down what to ask of the battle, and when.</summary>
    private sealed class Script(int cardId, int star, int player, int rival)
    {
        private readonly HashSet<(bool IsRival, int Cell)> filled = [];
        private int power = 1;

        public List<(int Tick, int User, IMessage Message)> Requests { get; } = [];
        public List<int> Cards { get; } = [.. IsTower(cardId) ? Array.Empty<int>() : [cardId]];
        public int Star => star;
        public int Clock { get; private set; }
        public int RivalLevels { get; set; }
        public int Tower { get; set; } = BareTower;

        /// <param name="isRival">Whose board it is.</param>
        /// <param name="card">The card.</param>
        /// <param name="star">Of each of them.</param>
        /// <param name="cells">Where; none for all cells that are still free.</param>
        public void AddUnits(bool isRival, int card, int star, int[] cells)
        {
            Cards.Add(card);
            var free = Enumerable.Range(0, BoardData.CellCount).Where(cell => !filled.Contains((isRival, cell)));
            foreach (var cell in cells.Length > 0 ? cells : free.ToArray())
            {
                if (cell >= BoardData.CellCount)
                    throw new FormatException($"a board has the cells 0 to {BoardData.CellCount - 1}, and not {cell}");

                filled.Add((isRival, cell));
                Add(
                    new RequestCheatSummonCard
                    {
                        TargetIdUser = isRival ? rival : player,
                        CellIndex = cell,
                        IdCard = card,
                        Star = star,
                    }
                );
            }
        }

        public void AddMobs(bool isRival, int mob, int wave, int[] places)
        {
            foreach (var place in places)
                Add(
                    new RequestCheatCreateMob
                    {
                        TargetIdUser = isRival ? rival : player,
                        IdMob = mob,
                        Wave = wave,
                        MobCreateType = (int)MobCreateType.Cheat,
                        PlacePercent = place,
                    }
                );
        }

        public void UseSkill(bool ofTower, int? cell)
        {
            Do(false, new RequestCheatMana { TargetIdUser = player, ManaDiff = PlentyOfMana });
            // Champions need all their power for it.
            for (; power < SlotData.MaxPower && !ofTower; power++)
            {
                Do(false, new RequestPowerUp { IdCard = cardId });
                Clock += PowerUpTime;
            }

            Do(
                false,
                ofTower
                    ? new RequestTowerSkill { Arg1 = cell ?? 0 }
                    : new RequestCardSkill
                    {
                        IdCard = cardId,
                        Toggle = 1,
                        TargetCellIndex = cell ?? 0,
                    }
            );
        }

        public void Do(bool isRival, IMessage request)
        {
            Settle();
            Requests.Add((Clock, isRival ? rival : player, request));
        }

        public void Wait(int ticks)
        {
            Settle();
            Clock += ticks;
        }

        private void Add(IMessage request) => Requests.Add((Clock, player, request));

        private void Settle() => Clock = Math.Max(Clock, Settled);
    }
}
