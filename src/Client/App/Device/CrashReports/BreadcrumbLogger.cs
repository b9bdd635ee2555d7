namespace Vorn.Tiel.CrashReports;

using Vorn.Tiel.Http;
using Vorn.Tiel.Model;

/// <inheritdoc cref="IBreadcrumbLogger"/>
public sealed class BreadcrumbLogger : IBreadcrumbLogger, IHttpLogger
{
    public void Log(string message)
    {
        Platform.Log.Info($"[Breadcrumb] {message}");
        CrashReporter.AddBreadcrumb(message);
    }
}
