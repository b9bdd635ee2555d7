namespace Vorn.Tiel.Http;

public enum EResultType
{
    Success = 0,
    Maintenance = 1,
    NetworkError = 2,
}

/// <summary>Whether the servers can be played on.</summary>
public readonly record struct NetworkStartResult(EResultType Result, string? Message)
{
    public static NetworkStartResult Create(EResultType type, string? message) => new(type, message);

    public static NetworkStartResult CreateSuccess() => new(EResultType.Success, null);
}
