namespace Vorn.Tiel.CrashReports;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Http;

/// <summary>Where faults are reported to, for each set of servers.</summary>
public sealed class CrashReportConfig
{
    public const int DefaultSamplingRate = 10;

    [Flags]
    public enum ServerSet
    {
        Dev = 1,
        VornQa = 2,
        Ex = 4,
        PalloQa = 8,
        PalloLive = 16,
    }

    public List<Data> serverSetData { get; set; } = [];

    public static ServerSet GetServerSet(EApiServer server) =>
        server switch
        {
            EApiServer.Vorn_QA1 or EApiServer.Vorn_QA2 => ServerSet.VornQa,
            >= EApiServer.EX1 and <= EApiServer.EX4 => ServerSet.Ex,
            EApiServer.PALLO_QA => ServerSet.PalloQa,
            EApiServer.PALLO_Live => ServerSet.PalloLive,
            _ => ServerSet.Dev,
        };

    public Data? GetData(EApiServer server) => serverSetData.Find(data => data.serverSet.HasFlag(GetServerSet(server)));

    /// <summary>The empty text where nothing is reported.</summary>
    public string GetDsn(EApiServer server) => GetData(server)?.dsn ?? "";

    public int GetSamplingRate(EApiServer server) => GetData(server)?.samplingRate ?? DefaultSamplingRate;

    public sealed class Data
    {
        public ServerSet serverSet { get; set; }

        /// <summary>How many in a hundred devices report.</summary>
        public int samplingRate { get; set; }

        public string? dsn { get; set; }
    }
}
