namespace Vorn.Tiel.CrashReports;

using System;
using System.Collections.Generic;
using System.Globalization;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>
/// Reports the program's errors to those who can mend them. It listens to the log on some of the devices only, drawn anew for each run.
/// </summary>
public sealed partial class CrashReporter : Component
{
    private const int MaxBreadcrumbs = 10;

    private static CrashReporter? instance;
    private static int samplingRate = CrashReportConfig.DefaultSamplingRate;

    private readonly CompositeDisposable disposable = [];
    private readonly Queue<Breadcrumb> breadcrumbs = new(MaxBreadcrumbs);
    private readonly HashSet<string> ignoreExceptions = [];

    /// <summary>Codes that are never reported.</summary>
    private readonly HashSet<string> ignoreMessages = [];

    /// <summary>Codes that are reported once.</summary>
    private readonly HashSet<string> singleOnlyMessage = [];
    private readonly int mainThread = Environment.CurrentManagedThreadId;
    private Dsn? dsn;
    private bool initialized;
    private bool activated;
    private string userId = "0";
    private string playerTag = "";
    private string nick = "";

    public string Dsn { get; init; } = "";

    /// <summary>Whether the reporter tells in the log what it does.</summary>
    public bool debug { get; init; } = true;

    /// <summary>Whether reports carry the device's name.</summary>
    public bool sendDefaultPii { get; init; } = true;

    public static bool IsReporterInit => instance.IsAlive();

    /// <summary>Reports that were begun.</summary>
    public static int RequestCount { get; private set; }

    /// <summary>Reports that have arrived or got lost.</summary>
    public static int Complete { get; private set; }

    /// <summary>How many in a hundred devices report.</summary>
    public static int SamplingRate
    {
        set
        {
            Log.Info($"set sentry sampling rate - {samplingRate} => {value}");
            samplingRate = value;
            if (instance.IsAlive())
                instance.Activate(value);
        }
    }

    public static void AddBreadcrumb(string message)
    {
        if (instance.IsAlive())
            instance.DoAddBreadcrumb(message);
    }

    public static void CaptureMessage(string message)
    {
        if (instance.IsAlive())
            instance.DoCaptureMessage(message);
    }

    public static void CaptureEvent(CrashEvent @event)
    {
        if (instance.IsAlive())
            instance.DoCaptureEvent(@event);
    }

    public static IEnumerable<StackTraceSpec> GetStackTraces(string stackTrace) => StackTraceSpec.Read(stackTrace);

    /// <summary>Draws whether this device reports.</summary>
    public void Activate(int rate)
    {
        var isDrawn = Random.Shared.Next(100) <= rate;
        if (isDrawn == activated)
            return;

        activated = isDrawn;
        if (isDrawn)
            Log.Written += OnLogMessageReceived;
        else
            Log.Written -= OnLogMessageReceived;
        Log.Info($"sentry {(isDrawn ? "activated" : "deActivated")} - {samplingRate}");
    }

    public void SetIgnoreException(Type type) => ignoreExceptions.Add(type.Name);

    public void SetIgnoreMessage(int code) => ignoreMessages.Add(code.ToString(CultureInfo.InvariantCulture));

    public void SetSingleMessage(int code) => singleOnlyMessage.Add(code.ToString(CultureInfo.InvariantCulture));

    public void DoAddBreadcrumb(string message)
    {
        if (!initialized)
        {
            Log.Error("-76181|Cannot AddBreadcrumb if we are not initialized");
            return;
        }

        if (breadcrumbs.Count == MaxBreadcrumbs)
            breadcrumbs.Dequeue();
        breadcrumbs.Enqueue(new Breadcrumb(CrashEvent.Now(), message));
    }

    /// <summary>The last ones, the oldest first.</summary>
    public List<Breadcrumb> GetBreadcrumbs() => [.. breadcrumbs];

    protected override void OnEnable() => Activate(samplingRate);

    protected override void OnStart()
    {
        if (Dsn.Length == 0)
        {
            Log.Warning("No DSN defined. The Sentry SDK will be disabled.");
            return;
        }

        if (instance.IsAlive())
        {
            Object.Destroy();
            return;
        }

        try
        {
            dsn = new Dsn(Dsn);
        }
        catch (Exception e) when (e is ArgumentException or FormatException)
        {
            Log.Error($"Error parsing DSN: {e.Message}");
            return;
        }

        UserInfo.UserIdValue.Subscribe(id => userId = id.ToString(CultureInfo.InvariantCulture)).AddTo(disposable);
        UserInfo.PlayerTagValue.Subscribe(tag => playerTag = tag).AddTo(disposable);
        UserInfo.NickNameValue.Subscribe(name => nick = name).AddTo(disposable);
        instance = this;
        initialized = true;
        Activate(samplingRate);
    }

    protected override void OnDisable()
    {
        if (!activated)
            return;

        activated = false;
        Log.Written -= OnLogMessageReceived;
    }

    protected override void OnDestroy()
    {
        disposable.Dispose();
        if (instance == this)
            instance = null;
    }
}
