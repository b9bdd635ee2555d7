namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Tiel.Links;
using Vorn.Tiel.Platform;

/// <summary>Remembers who has sent the link with which the game was opened.</summary>
public sealed class DeepLinkReceiver : IDeepLinkReceiver
{
    internal const string InviteUser = "InviteUser";

    private readonly ReactiveProperty<string?> inviteUserTag = new();

    /// <summary>None when nobody has.</summary>
    public ReadOnlyReactiveProperty<string?> InviteUserTag => inviteUserTag;

    public void OnReceivedDeepLink(IReadOnlyDictionary<string, string?> pairs)
    {
        Log.Info($"DeepLinkReceiver - received: ({string.Join(",", pairs.Select(static pair => $"{pair.Key}:{pair.Value}"))})");
        if (pairs.TryGetValue(InviteUser, out string? tag))
            inviteUserTag.Value = tag;
    }
}
