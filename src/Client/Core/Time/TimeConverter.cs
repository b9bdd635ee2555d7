namespace Vorn.Tiel;

using System;
using System.Globalization;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;

/// <summary>What it costs in gems not to wait.</summary>
public sealed class TimeConverter(TableFacade tableFacade)
{
    /// <summary>0 until the price is known.</summary>
    private int hourToGem;

    /// <summary>Gems for so many seconds, rounded up; -1 when the tables name no price.</summary>
    public int ConvertToGem(int sec)
    {
        try
        {
            if (hourToGem <= 0)
                hourToGem = int.Parse(tableFacade.GetTableMap().GetTable<TableCommon>()["gem_cost_1h"].v, CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is NotFoundTableDataException or FormatException or OverflowException)
        {
            Log.Exception(e);
        }

        return BoxPrices.GetGems(sec, hourToGem);
    }
}
