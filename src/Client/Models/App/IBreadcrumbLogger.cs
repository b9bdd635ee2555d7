namespace Vorn.Tiel.Model;

/// <summary>Keeps the last steps of a run, for the report of a crash.</summary>
public interface IBreadcrumbLogger
{
    void Log(string message);
}
