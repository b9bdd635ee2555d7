namespace Vorn.Tiel.CrashReports;

using System;

/// <summary>Where reports go, and the keys that let them in: <c>https://PUBLIC:SECRET@HOST/PATH/PROJECT</c>.</summary>
public sealed class Dsn
{
    public readonly Uri callUri;
    public readonly string publicKey;

    /// <summary>Newer services do without.</summary>
    public readonly string? secretKey;
    private readonly Uri _uri;

    public Dsn(string dsn)
    {
        if (dsn.Length == 0)
            throw new ArgumentException("invalid argument - DSN cannot be empty");

        _uri = new Uri(dsn, UriKind.Absolute);
        string[] keys = _uri.UserInfo.Split(':');
        publicKey = keys[0].Length > 0 ? keys[0] : throw new ArgumentException("Invalid DSN: No public key provided.");
        secretKey = keys.Length > 1 ? keys[1] : null;
        string projectId = dsn[(dsn.LastIndexOf('/') + 1)..];
        if (projectId.Length == 0)
            throw new ArgumentException("Invalid DSN: A Project Id is required.");

        string path = _uri.AbsolutePath[.._uri.AbsolutePath.LastIndexOf('/')];
        callUri = new UriBuilder(_uri.Scheme, _uri.Host, _uri.Port, $"{path}/api/{projectId}/store/").Uri;
    }
}
