namespace Vorn.Tiel.Http;

using System;
using System.Collections.Generic;
using System.Net;
using System.Net.Http;
using System.Runtime.CompilerServices;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>A client and its server. Its seconds pass as fast as it can step, but for the time that the wire takes.</summary>
internal sealed class Session : IRetryHandler, IShutDownHandler, IErrorCodeHandler, INetworkIndicator, IDisposable
{
    private readonly Stage stage = new();
    private readonly IWebProxy proxy = HttpClient.DefaultProxy;

    public Session()
    {
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:9"); // nobody is there: the game must do without
        ApiServerSetting.Instance.ApiServerList = [new() { server = EApiServer.Sandbox1, initServerAddress = Server.Address }];
        HttpSetting.Instance.SkipSilentRetryIfOverResponseTimeMSec = 60_000; // a busy machine isn't a slow server
        Start();
    }

    public FakeServer Server { get; } = new();

    /// <summary>What the application was asked to do, in order.</summary>
    public List<string> Asked { get; } = [];

    public Queue<ERetryResult> Retries { get; } = new();

    public void Start() => HttpManager.Instance.Start(this, this, this, this);

    public void Step(double seconds = 0.1) => stage.Step(seconds);

    public T Run<T>(Task<T> task, [CallerArgumentExpression(nameof(task))] string awaited = "")
    {
        Run((Task)task, awaited);
        return task.Result;
    }

    public void Run(Task task, [CallerArgumentExpression(nameof(task))] string awaited = "")
    {
        RunUntil(() => task.IsCompleted, awaited);
        task.GetAwaiter().GetResult();
    }

    public void RunUntil(Func<bool> isDone, [CallerArgumentExpression(nameof(isDone))] string awaited = "") =>
        Patience.WaitUntil(
            isDone,
            () =>
            {
                Step();
                Thread.Sleep(1);
            },
            awaited: awaited
        );

    public void Dispose()
    {
        HttpClient.DefaultProxy = proxy;
        HttpManager.Instance.Stop();
        stage.Dispose();
        Server.Dispose();
    }

    Task<ERetryResult> IRetryHandler.CanRetry(HttpRequest request, int requestCount, CancellationToken token)
    {
        Asked.Add($"retry {requestCount}");
        return Task.FromResult(Retries.TryDequeue(out var result) ? result : ERetryResult.ShutDown);
    }

    Task IShutDownHandler.DoShutDownWithNoMessage() => Ask("shut down silently");

    Task IShutDownHandler.DoShutDownWithSid(string sid) => Ask("shut down");

    Task IShutDownHandler.DoShutDownWithDefaultMessage() => Ask("shut down");

    Task IShutDownHandler.DoShutDown(TextSetter.Setter? setter) => Ask("shut down");

    Task<bool> IErrorCodeHandler.HandleError(int code, bool handleUndefined)
    {
        Asked.Add($"code {code}");
        return Task.FromResult(true);
    }

    bool IErrorCodeHandler.IsFatal(int code) => false;

    Task INetworkIndicator.Lock(bool showIndicator, bool lockInput) => Ask(showIndicator ? "lock" : "lock silently");

    void INetworkIndicator.UnLock() => Asked.Add("unlock");

    private Task Ask(string what)
    {
        Asked.Add(what);
        return Task.CompletedTask;
    }
}
