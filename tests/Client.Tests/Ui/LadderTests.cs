namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Table;

/// <summary>The rows of the ladder of crowns, in the game's own tables.</summary>
public sealed class LadderTests
{
    private static readonly LadderCell[] Rows = Create();

    [Fact]
    public void The_season_lies_between_leagues_and_arenas_and_the_last_rewards_above_all()
    {
        Assert.Equal(["leagueTopRewardCell", "leagueTopCell", "leagueCell"], Rows.Take(3).Select(static row => row.Identifier));
        var season = Rows.ToList().FindIndex(static row => row is SeasonCell);
        Assert.Equal(("leagueCell", "arenaCell"), (Rows[season - 1].Identifier, Rows[season + 1].Identifier));
        Assert.Equal(Rows[season - 1].MinCrown, Rows[season].MinCrown);
        Assert.Equal(Rows.OrderByDescending(static row => row.MinCrown), Rows);
    }

    [Fact]
    public void More_crowns_never_lie_lower_and_fill_the_row_when_the_next_band_begins()
    {
        foreach (var row in Rows.OfType<BandCell>().Where(static row => row.PreferredHeight > 0))
        {
            var last = row.GetHeightFromCrown(row.MinCrown - 1);
            Assert.Equal(0, last);
            for (var crown = row.MinCrown; crown <= row.EndCrown; crown += 10)
            {
                var height = row.GetHeightFromCrown(crown);
                Assert.True(height > last, $"{row.Band.sid_name}, {crown}");
                last = height;
            }

            Assert.Equal(row.PreferredHeight, last);
        }
    }

    /// <summary>With the time below it, the plate is 124 high, and a number 60.</summary>
    [Fact]
    public void The_players_plate_covers_no_number_beside_the_road()
    {
        foreach (var row in Rows.OfType<BandCell>().Where(static row => row.PreferredHeight > 0))
        {
            int[] numbers = [row.MinCrown, .. row.Rewards.Select(static reward => reward.crown)];
            for (var crown = row.MinCrown; crown < row.EndCrown; crown += 5)
            {
                var plate = row.GetHeightFromCrown(crown) + row.GetShiftOfPlate(crown);
                foreach (var number in numbers.Select(row.GetHeightFromCrown))
                    Assert.False(plate - 82 < number + 30 && number - 30 < plate + 40, $"{row.Band.sid_name}, {crown}");
            }
        }
    }

    private static LadderCell[] Create()
    {
        var tables = new TableFacade(new TableSetting("", "0123456789abcdef"), null!);
        ContentTables.Fill(tables.GetTableMap());
        return [.. LadderCell.CreateAll(tables, 3)];
    }
}
