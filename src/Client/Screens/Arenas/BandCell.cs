namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.UI.Control;

/// <summary>A row of the ladder of crowns, which begins at so many of them.</summary>
public abstract class LadderCell(string identifier, int minCrown) : CellDataInfo
{
    /// <summary>As the layout has it.</summary>
    private const int CardsInRow = 4;

    public override string Identifier => identifier;

    public int MinCrown => minCrown;

    /// <summary>All rows of a season's ladder, from the highest league down. The season lies between leagues and arenas.</summary>
    public static IEnumerable<LadderCell> CreateAll(TableFacade tableFacade, int season)
    {
        var bands = tableFacade.GetTable<TableBand>();
        var rewards = tableFacade.GetTable<TableCrownReward>().GetSeasonRewards(season);
        var highestLeague = bands.GetMaxLeague();
        tc_band? above = null;
        foreach (var band in bands.OrderByDescending(static band => band.id_band))
        {
            var end = above?.crown ?? int.MaxValue;
            var own = rewards.Where(reward => band.crown <= reward.crown && reward.crown < end).ToArray();
            if (!band.IsLeague())
            {
                if (above?.IsLeague() == true)
                    yield return new SeasonCell(above.crown);
                var rowsOfCards = tableFacade.GetCardsOfArena(band.arena, season).Chunk(CardsInRow).Count();
                yield return new BandCell("arenaCell", band, end, own, rowsOfCards);
            }
            else if (band.league < highestLeague)
            {
                yield return new BandCell("leagueCell", band, end, own);
            }
            else
            {
                if (own.Length > 0)
                    yield return new BandCell("leagueTopRewardCell", band, end, own);
                yield return new BandCell("leagueTopCell", band, end, []);
            }

            above = band;
        }
    }
}

/// <summary>Says how long the season lasts, above which the leagues begin.</summary>
public sealed class SeasonCell(int minCrown) : LadderCell("seasonCell", minCrown);

/// <summary>An arena or a league with its rewards, as high as they need.</summary>
public sealed class BandCell : LadderCell
{
    /// <summary>From the lower edge of the row to the crowns with which the band begins.</summary>
    private const float Foot = 96;

    /// <summary>From one reward to the next.</summary>
    private const float Step = 200;
    private const float LeastHeightOfLeague = 430;

    /// <summary>With three rows of cards, which is enough for most.</summary>
    private const float LeastHeightOfArena = 770;
    private const float HeightOfCards = 180;

    /// <summary>The least from a number beside the road up to the middle of the player's plate, below which stands how long boxes open faster.</summary>
    private const float PlateAboveNumber = 112;

    /// <summary>The least from the middle of the player's plate up to the next number.</summary>
    private const float PlateBelowNumber = 74;

    /// <summary>Between two rewards each, without their ends.</summary>
    private readonly (int Start, int End)[] ranges;
    private readonly CrownGaugeSizeInfo gauge;

    /// <param name="endCrown">Where the next band begins.</param>
    /// <param name="rewards">The lowest first.</param>
    /// <param name="rowsOfCards">What an arena tells of its cards.</param>
    public BandCell(string identifier, tc_band band, int endCrown, tc_crown_reward[] rewards, int rowsOfCards = 0)
        : base(identifier, band.crown)
    {
        (Band, EndCrown, Rewards) = (band, endCrown, rewards);
        int[] borders = [band.crown, .. rewards.Select(static reward => reward.crown), endCrown];
        ranges = [.. borders.Zip(borders.Skip(1))];

        var leastHeight = band.IsLeague() ? LeastHeightOfLeague : LeastHeightOfArena + Math.Max(0, rowsOfCards - 3) * HeightOfCards;
        var step = Math.Max(Step, (leastHeight - Foot) / ranges.Count(static range => range.Start < range.End));
        var segments = new List<CrownGaugeSegment>();
        var top = Foot;
        foreach (var (start, end) in ranges)
        {
            var height = start < end ? step : 0; // a reward for reaching the band
            segments.Add(new CrownGaugeSegment(top, height));
            top += height;
        }

        gauge = new CrownGaugeSizeInfo(segments, top);
    }

    public tc_band Band { get; }

    public int EndCrown { get; }

    public tc_crown_reward[] Rewards { get; }

    public override float PreferredHeight => IsEndless ? 0 : gauge.SlotHeight;

    /// <summary>Nobody gets beyond it, so that no gauge can say how far they are.</summary>
    private bool IsEndless => EndCrown == int.MaxValue;

    public bool Contains(int crown) => MinCrown <= crown && crown < EndCrown;

    /// <summary>How far up the row a gauge with these crowns reaches.</summary>
    public float GetHeightFromCrown(int crown) =>
        crown < MinCrown ? 0
        : crown >= EndCrown ? gauge.SlotHeight
        : gauge.GetHeightFromCrown(crown, ranges);

    /// <summary>How far the player's plate moves up from these crowns, so that it covers none of the numbers beside the road.</summary>
    public float GetShiftOfPlate(int crown)
    {
        var height = GetHeightFromCrown(crown);
        foreach (var (start, length) in gauge.Segments)
            if (!IsEndless && start <= height && height < start + length)
                return Math.Clamp(height, start + PlateAboveNumber, start + length - PlateBelowNumber) - height;

        return 0;
    }

    /// <summary>The place of these crowns in the row: 0 at its top, 1 at its bottom.</summary>
    public float GetRateFromCrown(int crown) => IsEndless ? 0.5f : gauge.GetRateFromCrown(crown, ranges);
}
