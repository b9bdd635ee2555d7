namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Threading.Tasks;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <summary>
/// What models live among: the game's tables, records that a test writes, requests that it answers, and a clock that it sets.
/// </summary>
[Collection("HTTP")]
public abstract class ModelTest : IDisposable
{
    private const string Addresses = """{"code":0,"extra_data":{"url_base":{"api":"ADDRESS"}}}""";
    private readonly Session session = new();
    private readonly Dictionary<string, string> answers = [];
    private readonly string folder = Directory.CreateTempSubdirectory("tiel-").FullName;

    protected ModelTest()
    {
        session.Server.Answer = _ => Addresses.Replace("ADDRESS", session.Server.Address);
        session.Run(ApiServerAddress.Init());
        session.Server.Answer = call => answers.GetValueOrDefault(call.Path, """{"code":0}""");
        session.Server.Calls.Clear();
        ContentTables.Fill(Tables.GetTableMap());
        ResponseMapAccessor.ResponseMap = Records;
        ApiServerTime.Clock = new FrameClock(DateTimeOffset.UnixEpoch); // stands until a test sets the time
        SetTime(1_700_000_000);
        Time = new TimeModel(Records, Tables);
        Cache = new ServerCacheModel(Records, UserFolder.Open(folder));
    }

    protected TableFacade Tables { get; } = new(new TableSetting("", "0123456789abcdef"), null!);

    protected ServerResponseMap Records { get; } = new(new RecordCache("nowhere", "0123456789abcdef"));

    protected ITimeModel Time { get; }

    protected ServerCacheModel Cache { get; }

    protected int Now => ApiServerTime.GetServerUnixTimestamp();

    /// <summary>The requests so far: path and body.</summary>
    protected IEnumerable<string> Asked => session.Server.Calls.Select(static call => $"{call.Path} {call.Body}");

    /// <summary>The refusals of which the player has heard.</summary>
    protected IEnumerable<string> Told => session.Asked.Where(static what => what.StartsWith("code -", StringComparison.Ordinal));

    public virtual void Dispose()
    {
        (Time as IDisposable)?.Dispose();
        ResponseMapAccessor.ResponseMap = null;
        Records.Dispose();
        session.Dispose();
        Directory.Delete(folder, true);
        ApiServerTime.Clock = TimeProvider.System;
        ApiServerTime.SyncServerUnixTimestamp(ApiServerTime.GetClientUnixTimestamp());
        GC.SuppressFinalize(this);
    }

    /// <summary>Changes records as an answer of the server does.</summary>
    protected void Tell(string data) => Records.UpdateFromJson(VornJsonMapper.ToObject(data));

    /// <summary>How the server answers such requests from now on. Others are done, and change nothing.</summary>
    protected void Answer(string path, string data = "{}", string extraData = "{}", int code = 0) =>
        answers[path] = $$"""{"code":{{code}},"data":{{data}},"extra_data":{{extraData}}}""";

    protected void SetTime(int time)
    {
        ApiServerTime.SyncServerUnixTimestamp(time);
        Step();
    }

    protected void Step(double seconds = 0.1) => session.Step(seconds);

    protected T Run<T>(Task<T> task, [CallerArgumentExpression(nameof(task))] string awaited = "") => session.Run(task, awaited);

    protected void RunUntil(Func<bool> isDone, [CallerArgumentExpression(nameof(isDone))] string awaited = "") =>
        session.RunUntil(isDone, awaited);
}
