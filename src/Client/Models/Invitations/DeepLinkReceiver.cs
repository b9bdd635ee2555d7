namespace Vorn.Tiel.Model;

using System;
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

    /// <summary>The sender's tag in an invitation, or one that was typed or copied alone, with or without its sign.</summary>
    public static string FindTag(string text)
    {
        var key = text.LastIndexOf($"{InviteUser}=", StringComparison.OrdinalIgnoreCase);
        return key < 0
            ? text.Trim().TrimStart('#')
            : string.Concat(text.Skip(key + InviteUser.Length + 1).TakeWhile(char.IsAsciiLetterOrDigit)).ToUpperInvariant();
    }

    public void OnReceivedDeepLink(IReadOnlyList<KeyValuePair<string, string?>> pairs)
    {
        Log.Info($"DeepLinkReceiver - received: ({string.Join(",", pairs.Select(static pair => $"{pair.Key}:{pair.Value}"))})");
        foreach (var (_, tag) in pairs.Where(static pair => pair.Key == InviteUser))
            inviteUserTag.Value = tag;
    }
}
