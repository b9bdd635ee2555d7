using Vorn.Table;

public static partial class TableExtension
{
    /// <summary>The step of the ladder that so many crowns reach, or none.</summary>
    public static tc_band? GetBandFromCrown(this TableBand container, int crown)
    {
        tc_band? reached = null;
        foreach (var band in container)
            if (band.id_band > 0 && band.crown <= crown && (reached is null || band.crown > reached.crown))
                reached = band;

        return reached;
    }
}
