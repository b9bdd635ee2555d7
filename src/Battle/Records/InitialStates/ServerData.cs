namespace Vorn.Tiel.Host.ServerData;

using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;

/// <summary>What a battle shows of a user.</summary>
public sealed class UserServerData
{
    public int IdUser { get; set; }
    public required string Nick { get; set; }
    public int Level { get; set; }
    public int IdClan { get; set; }
    public string? ClanName { get; set; }
    public int ClanMark { get; set; }
    public int IdBattleSkin { get; set; }

    /// <summary>The user's trophies of the season.</summary>
    public int SeasonCrown { get; set; }
    public int SeasonIdBand { get; set; }
    public int SeasonPass { get; set; }
}

/// <summary>The cards that a user takes into a battle; the first five slots count.</summary>
public sealed class DeckServerData
{
    public List<DeckSlot> Slots { get; } = [];
    public DeckSlot Tower { get; set; }

    public readonly record struct DeckSlot(int IdCard, int Lv);
}

/// <summary>A rune that a user has put on a card.</summary>
public readonly record struct RuneServerData(int id_rune, int lv);

/// <summary>The masteries of a user, each with the points put into it.</summary>
public sealed class MasteryServerData(IReadOnlyCollection<(int IdMastery, int Points)> masteries)
{
    private readonly Dictionary<MasteryBuffKey, int> masterySummary = [];

    /// <summary>What all masteries add up to, summed on first use.</summary>
    public IReadOnlyDictionary<MasteryBuffKey, int> MasterySummary
    {
        get
        {
            if (masterySummary.Count == 0)
                DataHelper.SummaryMastery(masterySummary, masteries);
            return masterySummary;
        }
    }
}
