namespace Vorn.Tiel.Host.ServerData;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Utils;

public static class DataHelper
{
    /// <summary>
    /// Replaces the summary by the sum of the masteries. At a mastery that the tables lack it stops and keeps what it has: a
    /// player with outdated masteries still gets a battle.
    /// </summary>
    public static void SummaryMastery(Dictionary<MasteryBuffKey, int> summary, IEnumerable<(int IdMastery, int Points)> masteries)
    {
        summary.Clear();
        try
        {
            foreach (var (idMastery, points) in masteries)
            {
                if (points < 1)
                    continue;

                var row = Tables.Mastery.GetValue(idMastery, true)!;
                if (Enum.TryParse<MasteryBuffKey>(row.buff_key, ignoreCase: true, out var key) && Enum.IsDefined(key))
                    summary[key] = summary.GetValueOrDefault(key) + points * row.amt;
            }
        }
        catch (Exception exception)
        {
            HostLogger.Log(LogLevel.Error, $"마스터리 확인 실패. \n{exception}");
        }
    }
}
