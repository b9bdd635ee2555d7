namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using Vorn.Table;

/// <summary>Names of the tables that a battle is computed from: what a replay must bring along.</summary>
public static class HostTableMetaInfo
{
    private static readonly HashSet<string> TableNames = [.. TableMap.hostTables];

    public static IEnumerable<string> GetTableNameEnumerable() => TableNames;
}
