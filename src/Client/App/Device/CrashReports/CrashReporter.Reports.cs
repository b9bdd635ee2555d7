namespace Vorn.Tiel.CrashReports;

using System;
using System.Net;
using System.Net.Http;
using System.Text;
using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <content>What is reported, and how it is sent.</content>
public sealed partial class CrashReporter
{
    /// <summary>Seconds between two reports at least: a fault in every frame is one fault.</summary>
    private const float MinTime = 0.5f;
    private const string Client = "tiel0.1";

    private static readonly HttpClient Http = new();

    private double timeLastError;

    public void DoCaptureMessage(string message)
    {
        if (debug)
            Log.Info("sending message to sentry.");
        DoCaptureEvent(new CrashEvent(message, GetBreadcrumbs()) { level = "info" });
    }

    public void DoCaptureEvent(CrashEvent @event)
    {
        if (debug)
            Log.Info("sending event to sentry.");
        ContinueSendingEvent(@event).FireAndForget();
    }

    /// <summary>Hears every line of the log. Other threads report nothing.</summary>
    public void OnLogMessageReceived(LogLine line)
    {
        if (!initialized || Environment.CurrentManagedThreadId != mainThread)
            return;

        if (debug)
            LastErrorView.Show(Stage, line.Text);
        if (line.Kind < LogKind.Error)
            return;

        var now = Stage.Time.Now;
        if (now - timeLastError <= MinTime)
            return;

        timeLastError = now;
        var trace = StackTraceSpec.Translate(line.Trace);
        if (line.Kind == LogKind.Exception)
        {
            ScheduleException(line.Text, trace);
            return;
        }

        // code|...|title
        var fields = line.Text.Split('|');
        var code = fields.Length > 1 ? fields[0] : "";
        ScheduleMessage(fields[^1], code, trace, code);
    }

    public void ScheduleException(string text, string stackTrace)
    {
        if (debug)
            Log.Info("sending exception to sentry.");
        var colon = text.IndexOf(':');
        var (type, value) = colon < 0 ? (text, "") : (text[..colon], text[(colon + 1)..]);
        if (!ignoreExceptions.Contains(type))
            Send(new CrashExceptionEvent(type, type, value, [.. GetStackTraces(stackTrace)], GetBreadcrumbs()));
    }

    public void ScheduleMessage(string title, string message, string stackTrace, string fingerprint)
    {
        if (debug)
            Log.Info("sending message to sentry.");
        if (ignoreMessages.Contains(fingerprint))
            return;

        if (singleOnlyMessage.Remove(fingerprint))
            ignoreMessages.Add(fingerprint);
        var report = new CrashExceptionEvent(title, title, message, [.. GetStackTraces(stackTrace)], GetBreadcrumbs());
        if (fingerprint.Length > 0)
            report.fingerprint.Add(fingerprint);
        Send(report);
    }

    public void PrepareEvent(CrashEvent @event)
    {
        var config = GameConfig.Instance;
        @event.release = config.VersionName;
        @event.user.id = userId;
        if (sendDefaultPii)
            @event.contexts.device.name = Environment.MachineName;
        @event.tags.versionCode = config.versionCode;
        @event.tags.revision = config.revision;
        @event.tags.playerTag = playerTag;
        @event.tags.nickName = nick;
        @event.tags.serverSet = ApiServerSetting.Instance.DefaultServer.ToString();
        @event.extra.engineVersion = Environment.Version.ToString();
        @event.extra.screenOrientation = "Portrait";
    }

    /// <summary>Reports that don't arrive are lost.</summary>
    public async Task ContinueSendingEvent(CrashEvent @event)
    {
        RequestCount++;
        try
        {
            PrepareEvent(@event);
            using var request = new HttpRequestMessage(HttpMethod.Post, dsn!.callUri)
            {
                Content = new ByteArrayContent(Encoding.UTF8.GetBytes(VornJsonMapper.ToJson(@event))),
            };
            request.Headers.TryAddWithoutValidation(
                "X-Sentry-Auth",
                $"Sentry sentry_version=5,sentry_client={Client},sentry_timestamp={CrashEvent.Now()},"
                    + $"sentry_key={dsn.publicKey},sentry_secret={dsn.secretKey}"
            );
            using var response = await Http.SendAsync(request);
            if (response.StatusCode != HttpStatusCode.OK)
                Log.Warning($"error sending request to sentry: {(int)response.StatusCode} {response.ReasonPhrase}");
            else if (debug)
                Log.Info($"Sentry sent back: {await response.Content.ReadAsStringAsync()}");
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException)
        {
            Log.Warning($"error sending request to sentry: {e.Message}");
        }
        finally
        {
            Complete++;
        }
    }

    private void Send(CrashExceptionEvent report) => ContinueSendingEvent(report).FireAndForget();
}
