namespace Vorn.Tiel.Http;

/// <summary>Whether an answer could be read. An error that the server reports is a readable answer.</summary>
public enum EResponseResult
{
    OK = 0,
    Failed = 1,
}
