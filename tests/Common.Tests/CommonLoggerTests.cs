namespace Vorn.CommonData;

using System;
using System.IO;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Exception;

[Collection("common log")]
public sealed class CommonLoggerTests
{
    [Fact]
    public void Coded_exceptions_go_to_the_sink_for_errors_and_without_sinks_to_the_output()
    {
        var output = Console.Out;
        var written = new StringWriter();
        Console.SetOut(written);
        try
        {
            CommonLogger.SetLogger((level, message) => written.WriteLine($"{level} {message}"), null);
            CommonLogger.LogException(new ErrorException("not shown", -75128), "no such bot");
            CommonLogger.LogException(new InvalidOperationException("not shown"), "odd", LogLevel.Warning);
            CommonLogger.SetLogger(null, null);
            CommonLogger.Log((LogLevel)5, "{0}");
        }
        finally
        {
            Console.SetOut(output);
        }

        var lines = written.ToString().ReplaceLineEndings("\n").Split('\n');
        Assert.EndsWith(" [ERROR] [-75128] [-75128] no such bot", lines[0]);
        Assert.Equal("Warning odd", lines[1]);
        Assert.EndsWith(" [5] {0}", lines[2]);
    }

    [Fact]
    public void A_coded_exception_shows_its_code_first() =>
        Assert.StartsWith("ErrorCode: -75158\nVorn.", new ErrorException("lost", -75158).ToString());
}
