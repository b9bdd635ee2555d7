namespace Vorn.Tiel.Links;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using System.Web;

/// <summary>The service that makes short links which open the game, and says which one it was opened with.</summary>
public interface ILinkService
{
    /// <summary>The address with which the game was opened. Any thread may tell.</summary>
    event Action<Uri>? OnReceived;

    /// <returns>Why the service can't be used; none if it can.</returns>
    Task<string?> CheckDependencies();

    Task<(Uri Link, IReadOnlyList<string> Warnings)> GetShortLink(Uri longLink);
}

/// <summary>Links that the system itself hands to the game. They need no service between them and are as short as what they say.</summary>
/// <param name="openedWith">The link with which the game was opened. Whoever listens hears of it, also after the game has begun anew.</param>
public sealed class LocalLinkService(Uri? openedWith = null) : ILinkService
{
    public event Action<Uri>? OnReceived
    {
        add
        {
            if (openedWith != null)
                value?.Invoke(openedWith);
        }
        remove { }
    }

    public Task<string?> CheckDependencies() => Task.FromResult<string?>(null);

    public Task<(Uri Link, IReadOnlyList<string> Warnings)> GetShortLink(Uri longLink) =>
        Task.FromResult<(Uri, IReadOnlyList<string>)>(
            (new Uri(HttpUtility.ParseQueryString(longLink.Query)[LinkComponents.TargetName]!), [])
        );
}

/// <summary>A link with all that the service has to know about it.</summary>
/// <param name="Target">Where it leads.</param>
/// <param name="Prefix">The address below which the service makes links.</param>
/// <param name="Parameters">The rest, as the service reads it.</param>
public sealed record LinkComponents(Uri Target, string Prefix, IReadOnlyList<(string Name, string? Value)> Parameters)
{
    internal const string TargetName = "link";

    public Uri LongLink =>
        Parameters
            .Where(static p => !string.IsNullOrEmpty(p.Value))
            .Aggregate(
                new Uri(Prefix).AddParameter(TargetName, Target.OriginalString),
                static (link, p) => link.AddParameter(p.Name, p.Value!)
            );
}
