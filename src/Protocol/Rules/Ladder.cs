namespace Vorn.Tiel.Rules;

using Vorn.Table;

/// <summary>The ladder of arenas and leagues that crowns lead up.</summary>
public static class Ladder
{
    /// <summary>The step that so many crowns reach, or none.</summary>
    public static tc_band? FindBand(this TableBand table, int crown)
    {
        tc_band? reached = null;
        foreach (var band in table)
            if (band.id_band > 0 && band.crown <= crown && (reached is null || band.crown > reached.crown))
                reached = band;

        return reached;
    }
}
