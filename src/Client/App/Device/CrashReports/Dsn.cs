namespace Vorn.Tiel.CrashReports;

using System;

/// <summary>Where reports go, and the keys that let them in: <c>https://PUBLIC:SECRET@HOST/PATH/PROJECT</c>.</summary>
public sealed class Dsn
{
    public readonly Uri callUri;
    public readonly string publicKey;

    /// <summary>Newer services do without.</summary>
    public readonly string? secretKey;
    private readonly Uri uri;

    public Dsn(string dsn)
    {
        if (dsn.Length == 0)
            throw new ArgumentException("invalid argument - DSN cannot be empty");

        uri = new Uri(dsn, UriKind.Absolute);
        var keys = uri.UserInfo.Split(':');
        publicKey = keys[0].Length > 0 ? keys[0] : throw new ArgumentException("Invalid DSN: No public key provided.");
        secretKey = keys.Length > 1 ? keys[1] : null;
        var projectId = dsn[(dsn.LastIndexOf('/') + 1)..];
        if (projectId.Length == 0)
            throw new ArgumentException("Invalid DSN: A Project Id is required.");

        var path = uri.AbsolutePath[..uri.AbsolutePath.LastIndexOf('/')];
        callUri = new UriBuilder(uri.Scheme, uri.Host, uri.Port, $"{path}/api/{projectId}/store/").Uri;
    }
}
