namespace Vorn.Tiel.CrashReports;

using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

public sealed class CrashReportTests
{
    [Fact]
    public void An_error_is_reported_with_the_way_that_led_to_it()
    {
        var trace = "";
        Log.Written += Keep;
        Log.Error("-1|a test");
        Log.Written -= Keep;

        var last = CrashReporter.GetStackTraces(StackTraceSpec.Translate(trace)).Last();
        Assert.Contains(nameof(An_error_is_reported_with_the_way_that_led_to_it), last.function);

        void Keep(LogLine line)
        {
            if (line.Text == "-1|a test") // other threads write, too
                trace = line.Trace;
        }
    }

    [Fact]
    public void One_address_may_stand_for_several_sets_of_servers()
    {
        var config = VornJsonMapper.ToObject<CrashReportConfig>("""{"serverSetData":[{"serverSet":"Dev, VornQa","dsn":"here"}]}""")!;
        Assert.Equal(
            ("here", "here", ""),
            (config.GetDsn(EApiServer.Sandbox1), config.GetDsn(EApiServer.Vorn_QA1), config.GetDsn(EApiServer.EX1))
        );
    }
}
