namespace Vorn.Tiel;

using System;
using System.Globalization;
using Vorn.Table;
using Vorn.Tiel.Platform;

/// <summary>What it costs in gems not to wait.</summary>
public sealed class TimeConverter(TableFacade tableFacade)
{
    /// <summary>0 until the price is known.</summary>
    private float secondToGem;

    /// <summary>Gems for so many seconds, rounded up; -1 when the tables name no price.</summary>
    public int ConvertToGem(int sec)
    {
        try
        {
            if (secondToGem <= 0)
            {
                string price = tableFacade.GetTableMap().GetTable<TableCommon>()["gem_cost_1h"].v;
                secondToGem = int.Parse(price, CultureInfo.InvariantCulture) / (float)TimeUtility.kHour;
            }
        }
        catch (Exception e) when (e is NotFoundTableDataException or FormatException or OverflowException)
        {
            Log.Exception(e);
        }

        return secondToGem > 0 ? (int)MathF.Ceiling(secondToGem * sec) : -1;
    }
}
