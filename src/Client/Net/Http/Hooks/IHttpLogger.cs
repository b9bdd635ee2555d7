namespace Vorn.Tiel.Http;

/// <summary>Gets a copy of what is sent and received.</summary>
public interface IHttpLogger
{
    void Log(string message);
}
